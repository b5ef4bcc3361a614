using Zentoria.Dictionary.Words;
using Zentoria.Interface.Sound;

namespace Zentoria.Lessons.Views;

/// <summary>Speaks the word of the container above when it is shown, after the sound for the right answer before it.</summary>
public sealed class SpokenWordPlayer : Component
{
    const double pause = 0.5;

    protected override void OnEnabled() => GetInParents<DictionaryEntryDataContainer>()!.Property.Quiet(1)
        .Subscribe(x => Later.Seconds(pause, () => x?.PlayAudio(GetInParents<VoiceAudioSourceHandler>()!.GetAudioSource())).AddToEnabled(this))
        .AddToEnabled(this);
}
