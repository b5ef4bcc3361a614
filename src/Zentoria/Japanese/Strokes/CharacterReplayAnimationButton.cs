using Zentoria.Interface.Buttons;

namespace Zentoria.Japanese.Strokes;

public sealed class CharacterReplayAnimationButton : BasicButton
{
    [Authored] float _speedMultiplier = 1;

    protected override void ClickAction() => JapaneseCharacterDrawer.Instance?.Animate(0, _speedMultiplier);
}
