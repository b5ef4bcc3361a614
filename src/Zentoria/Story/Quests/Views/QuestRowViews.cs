using Zentoria.Engine.Canvas;
using Zentoria.Engine.Text;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Quests.Views;

public sealed class QuestTitleView : BasicText
{
    protected override void OnStart() => GetInParents<QuestDataContainer>()!.Property.Subscribe(x => SetText(x?.Title.ToString())).AddTo(this);
}

public sealed class QuestDescriptionView : BasicText
{
    protected override void OnStart() => GetInParents<QuestDataContainer>()!.Property.Subscribe(x => SetText(x?.Description.ToString())).AddTo(this);
}

public sealed class QuestMainOrOptionalImageView : BasicImage
{
    [Authored] QuestIcons _icons = null!;

    protected override void OnStart() =>
        GetInParents<QuestDataContainer>()!.Property.Where(static x => x is not null).Subscribe(x => SetSprite(_icons.GetQuestIcon(x))).AddTo(this);
}

public sealed class ObjectiveDescriptionView : BasicText
{
    protected override void OnStart() =>
        GetInParents<QuestObjectiveDataContainer>()!.Property.Subscribe(x => SetText(x?.GetDescription().TrimEnd())).AddTo(this);
}

/// <summary>Where it is to be done and with whom, for as long as it is not.</summary>
public sealed class ObjectivePlaceView : BasicText
{
    [Authored] QuestBook _book = null!;
    [Authored] QuestSaveDataHolder _saveData = null!;

    protected override void OnStart()
    {
        var quest = GetInParents<QuestDataContainer>()!;
        GetInParents<QuestObjectiveDataContainer>()!.Property.Subscribe(objective => SetText(
            objective is not null && quest.Value is { } its && !_saveData.IsObjectiveCompleted(objective, its) ? TextOf(objective) : "")).AddTo(this);
    }

    string TextOf(QuestObjective objective)
    {
        if (_book.PlaceOf(objective) is not { Length: > 0 } place) return "";
        string name = GameText.Parse("Place/" + place);
        // Where a present is fetched, the person it is for is not there.
        return place == _book.PlanOf(objective)!.Place && _book.WhomToAsk(objective) is { } who ? $"{who}, {name}" : name;
    }
}

/// <summary>What is done is crossed out and steps back.</summary>
public sealed class ObjectiveCompletedStyleView : Component
{
    [Authored] float _completedOpacity = .75f;
    [Authored] SceneObject _checkObject = null!;
    [Authored] CanvasGroup _opacityGroup = null!;
    [Authored] Text _descriptionText = null!;
    [Authored] QuestSaveDataHolder _saveData = null!;

    QuestDataContainer questData = null!;

    protected override void OnCreated() => questData = GetInParents<QuestDataContainer>()!;

    protected override void OnStart() => GetInParents<QuestObjectiveDataContainer>()!.Property.Subscribe(objective =>
    {
        if (objective is null) return;
        var isCompleted = questData.Value is { } quest && _saveData.IsObjectiveCompleted(objective, quest);
        _opacityGroup.Alpha = isCompleted ? _completedOpacity : 1;
        _descriptionText.FontStyle = isCompleted ? FontStyles.Strikethrough : FontStyles.Normal;
        _checkObject.Active = isCompleted;
    }).AddTo(this);
}

/// <summary>A hint for as long as it helps.</summary>
public sealed class ObjectiveHintView : Component
{
    [Authored] SceneObject _content = null!;
    [Authored] Text _text = null!;
    [Authored] QuestSaveDataHolder _saveData = null!;

    QuestDataContainer questData = null!;

    protected override void OnCreated() => questData = GetInParents<QuestDataContainer>()!;

    protected override void OnStart() => GetInParents<QuestObjectiveDataContainer>()!.Property.Subscribe(objective =>
    {
        var hint = objective is not null && questData.Value is { } quest && IsHelpful(objective, quest) ? objective.GetHint() : null;
        Show(hint is not null);
        if (hint is not null) SetText(hint);
    }).AddTo(this);

    public void Show(bool show) => _content.Active = show;

    public void SetText(string text) => _text.Value = text;

    bool IsHelpful(QuestObjective objective, Quest quest) => !_saveData.IsObjectiveCompleted(objective, quest)
        && (objective.HintRelatedObjective is not { } needed || _saveData.IsObjectiveCompleted(needed, quest));
}

/// <summary>Marks the quest that is followed.</summary>
public sealed class CurrentQuestRelatedDisplayer : WidgetWithContent
{
    [Authored] QuestSaveDataHolder _savedData = null!;

    protected override void OnStart() =>
        Observable.CombineLatest(_savedData.CurrentQuest, GetInParents<QuestDataContainer>()!.Property, static (followed, quest) => (followed, quest))
        .Subscribe(x =>
        {
            if (x is { followed: not null, quest: not null }) Show(x.followed.Key == x.quest.Key);
        }).AddTo(this);
}
