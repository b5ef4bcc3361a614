using Zentoria.Toolkit.Triggers;

namespace Zentoria.Toolkit.Platforms;

public sealed class SteamPageOpener : TriggerableAction
{
    [Authored] GameAppData _appData = null!;

    public override void Trigger(SceneObject? source) => _appData.OpenSteamPage();

    public override bool HasNoEffect() => _appData.GetSteamId() == "";
}
