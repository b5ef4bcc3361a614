using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Quests;

/// <summary>One chapter of the story, or something to do by the way. Its objectives are found below its own path.</summary>
public sealed class Quest : DataAsset, IKey, IAssetFolder
{
    [Authored] string _key = "";
    [Authored] bool _isOptional = false;
    [Authored] QuestObjective[] _objectives = [];
    [Authored] GameText _title = new();
    [Authored] GameText _description = new();

    public Quest() { }

    public Quest(string key, bool isOptional, GameText title, GameText description, QuestObjective[] objectives) =>
        (_key, _isOptional, _title, _description, _objectives) = (key, isOptional, title, description, objectives);

    public string Key => _key;
    public bool IsOptional => _isOptional;
    public GameText Title => _title;
    public GameText Description => _description;

    public QuestObjective[] GetObjectives() => _objectives;

    public QuestObjective? GetObjective(string key) => Array.Find(_objectives, x => x.Key == key);

    public DataAsset? Find(string name) => GetObjective(name);
}

/// <summary>Every quest of the game, the main ones in the order of the story.</summary>
public sealed class QuestArrayDataHolder : StaticDataHolder<Quest[]>
{
    [Authored] QuestBook? _book = null;

    /// <summary>Read when first asked for: the title does without all that is said in the game.</summary>
    public override Quest[] Value => _book is null ? base.Value : _book.Quests;

    public Quest? GetQuest(string key) => Array.Find(Value, x => x.Key == key);
}

public sealed class QuestIcons : DataAsset
{
    [Authored] Sprite _mainQuestIcon = null!;
    [Authored] Sprite _optionalQuestIcon = null!;

    public Sprite GetQuestIcon(Quest? quest) => quest is { IsOptional: true } ? _optionalQuestIcon : _mainQuestIcon;
}

/// <summary>The quest that the views beneath it show.</summary>
public sealed class QuestDataContainer : ReactivePropertyDataContainer<Quest?>;

/// <summary>The objective that the views beneath it show.</summary>
public sealed class QuestObjectiveDataContainer : ReactivePropertyDataContainer<QuestObjective?>;
