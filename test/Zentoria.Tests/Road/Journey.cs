using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Storage;
using Zentoria.Interface.SceneLoading;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;

namespace Zentoria.Tests.Road;

/// <summary>A journey that is left and continued: every game is a new one, on the same files.</summary>
public sealed class Journey
{
    public const string Slot = "mine";

    readonly Action<App>? prepare;

    public Journey(IFiles? files = null, Action<App>? prepare = null)
    {
        Files = files ?? new MemoryFiles(Clock);
        this.prepare = prepare;
    }

    public TestClock Clock { get; } = new();
    public IFiles Files { get; set; }
    public string Folder => $"{Files.DataFolder}/Save/{Slot}";

    /// <summary>Begins in a place with what the player has done before.</summary>
    public void Begin(string scene, Action? done = null)
    {
        using var game = Start();
        SaveStorage.Current.CreateSaveSlot(Slot);
        Asset<CharacterNameSavedDataHolder>("saves/playerName").WriteData(Slot, new() { N = "Mika" });
        Asset<SceneTagSaveData>("saves/scene").SetSceneTag(Slot, scene);
        if (done is null) return;
        SaveManager.Instance!.LoadSaveSlot(Slot);
        done();
    }

    /// <summary>All words are learnt, and the story is told.</summary>
    public void BeginAfterTheEnd(string scene = "takamatsu") => Begin(scene, static () =>
    {
        var lessons = Asset<LessonsSavedDataHolder>("saves/lessons");
        foreach (var lesson in Asset<LessonDataList>("lessons/all").Value.OfType<WordLessonData>()) lessons.CompleteLesson(lesson, save: false);
        lessons.Save();
        Do(MainQuests);
        HearScenesOnTheWay(LongRoad.Detours);
    });

    /// <summary>As from the title.</summary>
    public TestGame Continue()
    {
        var game = Start();
        SaveManager.Instance!.LoadSaveSlot(Slot);
        game.Until(() => game.App.Scenes.Active.Path != "empty" && game.IsShown, 30);
        return game;
    }

    /// <summary>The main quests in the order of the story.</summary>
    public static IEnumerable<string> MainQuests => Asset<QuestArrayDataHolder>("quests/all").Value.Where(static x => !x.IsOptional).Select(static x => x.Key);

    /// <summary>What the story asks for before this quest or objective.</summary>
    public static IEnumerable<string> StepsUntil(string next)
    {
        foreach (var quest in MainQuests)
        {
            if (quest == next) yield break;
            var steps = Asset<Quest>("quests/book/" + quest).GetObjectives().Select(static x => x.Key).ToList();
            if (!steps.Contains(next)) yield return quest;
            else
            {
                foreach (var step in steps.TakeWhile(x => x != next)) yield return $"{quest}/{step}";
                yield break;
            }
        }
    }

    /// <summary>The objectives of a quest, as <see cref="Do"/> takes them.</summary>
    public static IEnumerable<string> StepsOf(string quest) => Asset<Quest>("quests/book/" + quest).GetObjectives().Select(x => $"{quest}/{x.Key}");

    /// <param name="steps">Quests, or one objective: <c>firstRoom/breakfast</c>.</param>
    public static void Do(params IEnumerable<string> steps)
    {
        var saved = Asset<QuestSaveDataHolder>("saves/quests");
        foreach (var step in steps.Select(static x => x.Split('/')))
        {
            var quest = Asset<Quest>("quests/book/" + step[0]);
            if (step.Length == 1) saved.CompleteQuest(quest, save: true);
            else saved.CompleteObjective(quest, quest.GetObjective(step[1])!, autoSwitchToQuest: true);
        }
    }

    /// <summary>Whoever has come so far has seen them in their time, with the people who were there.</summary>
    /// <param name="toCome">Scenes that are still to be met.</param>
    public static void HearScenesOnTheWay(params string[] toCome)
    {
        var heard = Asset<HeardTalksSavedDataHolder>("saves/heardTalks");
        foreach (var place in Asset<TalkBook>("talks").Places)
            foreach (var scene in place.Blocks.Where(x => x is { Kind: "scene", When.Length: > 0 } && !toCome.Contains(x.Key)))
            {
                if (!StoryConditions.Instance.AreTrue(scene.When.SelectMany(static x => x.All).Where(static x => x[0] is not ("enter" or "spot")))) continue;
                foreach (var talk in scene.Steps.Select(static x => x.Do?.Split(' ')).Where(static x => x is ["talk", _]).Select(static x => x![1])
                    .Prepend(scene.Key)) heard.Add($"{place.Key}/{talk}");
            }
    }

    public TestGame Start(string scene = "empty") => new(scene, prepare: app =>
    {
        app.Services.Add<TimeProvider>(Clock);
        app.Services.Add(Files);
        app.Services.Add(new Preferences(Files));
        prepare?.Invoke(app);
    });
}
