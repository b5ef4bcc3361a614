using Zentoria.Save.PlatformToolkit;

namespace Zentoria.Save.Manager;

/// <summary>Opens the save that was played last when its scene starts. One loader a game is enough.</summary>
public sealed class GameLoaderOnStart : Component
{
    protected override void OnStart() => SaveManager.Instance?.Load();
}

/// <summary>The same where a platform keeps the saves: once it is ready, and whenever somebody else plays.</summary>
public sealed class GameLoaderAfterPlatformInit : Component
{
    protected override void OnStart()
    {
        if (PlatformToolkitManager.IsToolkitEnabled) SaveManager.Instance?.LoadAfterPlatformInitDisposable().AddTo(this);
        else SaveManager.Instance?.Load();
    }
}
