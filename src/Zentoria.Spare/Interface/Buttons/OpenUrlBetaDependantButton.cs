using Zentoria.Engine.Platform;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Buttons;

public sealed class OpenUrlBetaDependantButton : BasicButton
{
    [Authored] string _url = "";
    [Authored] string _betaUrl = "";

    public string GetUrl() => Utils.IsBeta ? _betaUrl : _url;

    public void OpenURL() => App.Current.Services.Get<IUrlOpener>().Open(GetUrl());

    protected override void ClickAction() => OpenURL();
}
