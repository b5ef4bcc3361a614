namespace Zentoria.Save.Manager;

/// <summary>Opens the save that was played last when its scene starts. One loader a game is enough.</summary>
public sealed class GameLoaderOnStart : Component
{
    protected override void OnStart() => SaveManager.Instance?.Load();
}
