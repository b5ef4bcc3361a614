using Zentoria.Interface.Buttons;

namespace Zentoria.Minigames.Views;

public sealed class LooseLifeButton : BasicButton
{
    [Authored] GameLife _life = null!;

    protected override void ClickAction() => _life.LooseOne();
}
