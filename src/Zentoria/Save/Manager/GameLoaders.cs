namespace Zentoria.Save.Manager;

/// <summary>Opens the save that was played last when its scene starts. One loader a game is enough.</summary>
public sealed class GameLoaderOnStart : Component
{
    protected override void OnStart() => SaveManager.Instance?.Load();
}

/// <summary>The same where a platform must be ready first; on this one there is nothing to wait for.</summary>
public sealed class GameLoaderAfterPlatformInit : Component
{
    protected override void OnStart() => SaveManager.Instance?.Load();
}
