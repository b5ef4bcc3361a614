using Zentoria.Save.PlatformToolkit;

namespace Zentoria.Save.Manager;

/// <summary>The same where a platform keeps the saves: once it is ready, and whenever somebody else plays.</summary>
public sealed class GameLoaderAfterPlatformInit : Component
{
    protected override void OnStart()
    {
        if (PlatformToolkitManager.IsToolkitEnabled) SaveManager.Instance?.LoadAfterPlatformInitDisposable().AddTo(this);
        else SaveManager.Instance?.Load();
    }
}
