using SkiaSharp;
using Zentoria.Engine.Storage;
using Zentoria.Interface.SceneLoading;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Story.Quests;
using Zentoria.Testing;
using Zentoria.Toolkit.Console;

namespace Zentoria.Album;

/// <summary>What the README shows of the game.</summary>
sealed class ReadmePictures(string folder)
{
    const string slot = "readme";
    const double secondsUntilNewsAreOver = 20;

    public void Take()
    {
        Talk();
        Battle();
        Evening();
    }

    void Talk()
    {
        using var game = Begin("ritsurin", "ritsurin");
        new Listener(game, () => Take(game, "talk")).TurnTo("hajime");
    }

    void Battle()
    {
        using var game = Begin("konpira", "konpiraTheatre");
        Do("battle father");
        game.Until(() => game.FindOrNone("Start") is not null);
        game.Seconds(3);
        game.Click("Start");
        game.Seconds(3);
        Take(game, "battle");
    }

    void Evening()
    {
        using var game = Begin("kurashiki", "kurashiki", before: "lanternDuel");
        new Traveller(game, Way.Keyboard).TurnTo("@willow");
        Take(game, "evening");
    }

    /// <summary>Somebody who has played up to a place, or to something that has to be done there.</summary>
    static TestGame Begin(string place, string scene, string? before = null)
    {
        var files = new MemoryFiles();
        using (Start(files))
        {
            SaveStorage.Current.CreateSaveSlot(slot);
            Asset<CharacterNameSavedDataHolder>("saves/playerName").WriteData(slot, new() { N = "Mika" });
            Asset<SceneTagSaveData>("saves/scene").SetSceneTag(slot, scene);
            SaveManager.Instance!.LoadSaveSlot(slot);
            Do($"unlockUntil {place} -noTeleport");
            if (before is not null)
                foreach (var objective in Asset<Quest>("quests/book/" + place).GetObjectives().TakeWhile(x => x.Key != before))
                    Do("completeObjective " + objective.Key);
        }
        var game = Start(files);
        SaveManager.Instance!.LoadSaveSlot(slot);
        game.Until(() => game.App.Scenes.Active.Path == scene && game.IsShown, 30);
        new Traveller(game, Way.Keyboard).Attend();
        game.Seconds(secondsUntilNewsAreOver);
        return game;
    }

    static TestGame Start(IFiles files) => new("empty", 960, 540, app =>
    {
        app.Services.Add(files);
        app.Services.Add(new Preferences(files));
    }) { IsDrawn = false };

    static void Do(string command) => new DeveloperConsole([Asset<ConsoleCommand>("console/" + command.Split(' ')[0])]).ProcessCommand(command);

    void Take(TestGame game, string name)
    {
        game.IsDrawn = true;
        game.Frames(2);
        game.IsDrawn = false;
        using var image = game.Screen.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Webp, 90);
        using var file = File.Create(Path.Combine(folder, name + ".webp"));
        data.SaveTo(file);
    }
}
