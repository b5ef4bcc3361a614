using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Buttons;

/// <summary>Speaks the text of the container above.</summary>
public sealed class GameTextAudioButton : BasicButton
{
    [Authored] bool _preventInteractionIfNoAudio = true;

    AudioSource source = null!;
    GameTextDataContainer data = null!;

    protected override void OnCreated()
    {
        source = GetInParents<AudioSource>()!;
        data = GetInParents<GameTextDataContainer>()!;
    }

    protected override void OnEnabled() =>
        data.Property.Subscribe(text => Enable(text is not null && (!_preventInteractionIfNoAudio || text.HasAudio()))).AddToEnabled(this);

    protected override void ClickAction() => data.Value?.PlayAudio(source);
}
