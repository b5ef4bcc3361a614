using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Save.Storage;
using Zentoria.Story.Quests;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Story;

/// <summary>An application with an empty save slot and the quests of one's choice.</summary>
sealed class QuestFixture : IDisposable
{
    public const string Slot = "main";

    public QuestFixture(params Quest[] quests)
    {
        App.PrepareForTest();
        SaveStorage.Current.CreateSaveSlot(Slot);
        All.SetValue(quests);
        Save = NewHolder();
        Save.Load(Slot);
    }

    public App App { get; } = new();
    public QuestArrayDataHolder All { get; } = new();
    public QuestSaveDataHolder Save { get; }

    public static Quest Quest(string key, params string[] objectives) => Quest(key, isOptional: false, objectives);

    public static Quest Quest(string key, bool isOptional, params string[] objectives) => new(key, isOptional, GameText.FromText(key), GameText.FromText(""),
        Array.ConvertAll(objectives, static x => new QuestObjective(x, GameText.FromText($"Do {x}"), null)));

    public QuestSaveDataHolder NewHolder() => new QuestSaveDataHolder().With("saveFileName", "quests").With("gameQuestList", All);

    public void Complete(Quest quest, string objective, bool follow = true) => Save.CompleteObjective(quest, quest.GetObjective(objective)!, follow);

    /// <summary>Puts components on an object of the scene, as if it had just been entered.</summary>
    public SceneObject Enter(params Component[] components)
    {
        var one = new SceneObject("One");
        foreach (var component in components) one.AddComponent(component);
        App.Scenes.Active.Add(one);
        App.RunFrame(1 / 60d);
        return one;
    }

    public void Seconds(double seconds)
    {
        for (var i = 0; i < seconds * 60; i++) App.RunFrame(1 / 60d);
    }

    public void Dispose() => App.Dispose();
}
