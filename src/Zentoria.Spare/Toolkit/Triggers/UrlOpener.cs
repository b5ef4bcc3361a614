using Zentoria.Engine.Platform;

namespace Zentoria.Toolkit.Triggers;

public sealed class UrlOpener : TriggerableAction
{
    [Authored] string _url = "";

    public override void Trigger(SceneObject? source) => App.Current.Services.Get<IUrlOpener>().Open(_url);
}
