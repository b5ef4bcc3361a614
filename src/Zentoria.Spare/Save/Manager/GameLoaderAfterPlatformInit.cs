using Zentoria.Save.PlatformToolkit;

namespace Zentoria.Save.Manager;

/// <summary>Opens the save where a platform keeps it: once that is ready, and whenever somebody else plays.</summary>
public sealed class GameLoaderAfterPlatformInit : Component
{
    protected override void OnStart()
    {
        if (PlatformToolkitManager.IsToolkitEnabled) SaveManager.Instance?.LoadAfterPlatformInitDisposable().AddTo(this);
        else SaveManager.Instance?.Load();
    }
}
