using Zentoria.Dictionary.Words;
using Zentoria.Interface.Sound;

namespace Zentoria.Lessons.Views;

/// <summary>Speaks the word of the container above when it is shown, after the sound for the right answer before it.</summary>
public sealed class SpokenWordPlayer : Component
{
    const double pause = 0.5;

    protected override void OnEnabled() => GetInParents<DictionaryEntryDataContainer>()!.Property.Quiet(1)
        .Subscribe(x => Later.Seconds(pause, () => Speak(x)).AddToEnabled(this)).AddToEnabled(this);

    void Speak(DictionaryEntry? word)
    {
        if (word is null) return;
        AudioEvents.Instance.Hush();
        word.PlayAudio(GetInParents<VoiceAudioSourceHandler>()!.GetAudioSource());
    }
}
