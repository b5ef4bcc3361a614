using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Quests;

/// <summary>One step of a quest.</summary>
public class QuestObjective : DataAsset, IKey
{
    [Authored] string _key = "";
    [Authored] GameText _description = new();
    [Authored] bool _dependsOnPreviousObjectives = true;
    [Authored] Optional<QuestObjective> _dependsOnObjective = default;
    [Authored] bool _hiddenObjective = false;
    [Authored] Optional<GameText> _objectiveHint = default;
    [Authored] Optional<QuestObjective> _hintRelatedObjective = default;

    public QuestObjective() { }

    public QuestObjective(string key, GameText description, GameText? hint)
    {
        (_key, _description) = (key, description);
        if (hint is not null) _objectiveHint = hint;
    }

    public string Key => _key;

    /// <summary>Cannot be the current one before this is completed.</summary>
    public QuestObjective? DependantObjective => _dependsOnObjective.Or(null!);

    public GameText? ObjectiveHint => _objectiveHint.Or(null!);

    /// <summary>The hint is shown only once this is completed.</summary>
    public QuestObjective? HintRelatedObjective => _hintRelatedObjective.Or(null!);

    /// <summary>Who has the next part of it, if that is known.</summary>
    public virtual string? WithWhom => null;

    public override string ToString() => _key;

    public virtual string? GetHint() => ObjectiveHint?.ToString();

    public virtual string GetDescription() => $"{_description} {GetDescriptionSuffix()}";

    protected virtual string GetDescriptionSuffix() => "";

    public GameText GetBaseDescription() => _description;

    public bool DependsOnPreviousObjectives() => _dependsOnPreviousObjectives;

    /// <summary>Never shown and never current, but the quest does not end without it.</summary>
    public bool IsHiddenObjective() => _hiddenObjective;
}
