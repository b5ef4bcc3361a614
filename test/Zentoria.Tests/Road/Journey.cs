using Zentoria.Engine.Content;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Storage;
using Zentoria.Interface.SceneLoading;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;

namespace Zentoria.Tests.Road;

/// <summary>A journey that is left and continued: every game is a new one, on the same files.</summary>
public sealed class Journey
{
    public const string Slot = "mine";

    public Journey(IFiles? files = null) => Files = files ?? new MemoryFiles(Clock);

    public TestClock Clock { get; } = new();
    public IFiles Files { get; set; }
    public string Folder => $"{Files.DataFolder}/Save/{Slot}";

    /// <summary>Begins in a place with what the player has done before.</summary>
    public void Begin(string scene, Action? done = null)
    {
        using var game = Start();
        SaveStorage.Current.CreateSaveSlot(Slot);
        ContentLibrary.Current.Get<CharacterNameSavedDataHolder>("saves/playerName").WriteData(Slot, new() { N = "Mika" });
        ContentLibrary.Current.Get<SceneTagSaveData>("saves/scene").SetSceneTag(Slot, scene);
        if (done is null) return;
        SaveManager.Instance!.LoadSaveSlot(Slot);
        done();
    }

    /// <summary>As from the title.</summary>
    public TestGame Continue()
    {
        var game = Start();
        SaveManager.Instance!.LoadSaveSlot(Slot);
        game.Until(() => game.App.Scenes.Active.Path != "empty" && game.IsShown, 30);
        return game;
    }

    TestGame Start() => new("empty", prepare: app =>
    {
        app.Services.Add<TimeProvider>(Clock);
        app.Services.Add(Files);
        app.Services.Add(new Preferences(Files));
    }) { IsDrawn = false };
}
