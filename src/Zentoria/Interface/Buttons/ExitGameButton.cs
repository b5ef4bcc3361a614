using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Buttons;

public sealed class ExitGameButton : BasicButton
{
    [Authored] bool _onlyNotify = false;

    protected override void ClickAction() => Utils.ExitGame(_onlyNotify);
}
