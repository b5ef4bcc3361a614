using Zentoria.Save.Manager;

namespace Zentoria.Game.Start;

/// <summary>Goes on with the journey played last. On the title its object wakes when the player chooses to.</summary>
public sealed class CustomGameLoader : Component
{
    /// <summary>Once each time it wakes: a journey that was refused can be asked for again.</summary>
    protected override void OnFrame()
    {
        Object.Active = false;
        SaveManager.Instance!.Load();
    }
}
