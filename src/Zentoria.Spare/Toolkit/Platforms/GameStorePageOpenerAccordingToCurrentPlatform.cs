/*
 * Opens the store page of an app for the current platform; where it has none, the action reports
 * that it has no effect.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Toolkit.Platforms;

public sealed class GameStorePageOpenerAccordingToCurrentPlatform : TriggerableAction
{
    [Authored] GameAppData _gameApp = null!;

    public override void Trigger(SceneObject? source) => _gameApp.OpenCurrentPlatformStorePage();

    public override bool HasNoEffect() => !_gameApp.HasStorePageInCurrentPlatform();
}
