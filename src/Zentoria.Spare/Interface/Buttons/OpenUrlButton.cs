using Zentoria.Engine.Platform;

namespace Zentoria.Interface.Buttons;

public sealed class OpenUrlButton : BasicButton
{
    [Authored] string _url = "";

    public void OpenURL() => App.Current.Services.Get<IUrlOpener>().Open(_url);

    protected override void ClickAction() => OpenURL();
}
