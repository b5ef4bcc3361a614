using Zentoria.Save.Manager;

namespace Zentoria.Game.Start;

/// <summary>Goes on with the journey played last. On the title its object wakes when the player chooses to.</summary>
public sealed class CustomGameLoader : Component
{
    protected override void OnStart() => SaveManager.Instance!.Load();
}
