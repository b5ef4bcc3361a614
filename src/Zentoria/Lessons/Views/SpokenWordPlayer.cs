using Zentoria.Dictionary.Words;
using Zentoria.Interface.Sound;

namespace Zentoria.Lessons.Views;

/// <summary>Speaks the word of the container above as soon as it is shown.</summary>
public sealed class SpokenWordPlayer : Component
{
    protected override void OnEnabled() => GetInParents<DictionaryEntryDataContainer>()!.Property.Quiet(1)
        .Subscribe(x => x?.PlayAudio(GetInParents<VoiceAudioSourceHandler>()!.GetAudioSource())).AddToEnabled(this);
}
