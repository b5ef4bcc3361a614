using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Toggles;
using Zentoria.Interface.Tooltips;
using Zentoria.Interface.Typewriter;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Dialogues;

public sealed class ContinueDialogueButton : BasicButton, IQuickClickHandler
{
    protected override void ClickAction() => GetInParents<DialogueDataContainer>()!.ContinueOrEndDialogue();
}

public sealed class GoToPreviousDialogueFromHistoryButton : BasicButton
{
    protected override void ClickAction() => GetInParents<DialogueHistoryHandler>()!.ReturnToPreviousText(manually: true);
}

public sealed class DialogueRepeatAudioButton : BasicButton
{
    /// <summary>Through the source that speaks the lines by themselves, so that one never talks over the other.</summary>
    protected override void ClickAction()
    {
        var data = GetInParents<GameTextDataContainer>()!;
        data.Value?.PlayAudio(data.Get<AudioSource>()!);
    }
}

/// <summary>Shows the way back, or out when there is nothing to go back to.</summary>
public sealed class GoToPreviousDialogueFromHistoryButtonView : Component
{
    [Authored] SceneObject _content = null!;
    [Authored] bool _showForFirstDialogue = false;
    [Authored] SceneObject? _previousIconImageContainer = null;
    [Authored] SceneObject? _exitDialogueImageContainer = null;

    DialogueDataContainer data = null!;

    protected override void OnCreated()
    {
        data = GetInParents<DialogueDataContainer>()!;
        GetInParents<UIScreenDisplayer>()!.Screen.IsVisible.Where(static x => x).Subscribe(_ => Set(false, false)).AddTo(this);
        GetInParents<DialogueHistoryHandler>()!.IsFirstTextProperty.Subscribe(isFirst => Set(!isFirst || _showForFirstDialogue, isFirst)).AddTo(this);
        Set(false, false);
    }

    /// <summary>Then any press leads out, and the cross below the text says so.</summary>
    bool EndsWithThisText => data.CurrentDialogue.Value is { NAnswers: 0 } && data.IsCurrentTextLastForThisDialogue;

    void Set(bool shown, bool first)
    {
        _content.Active = shown && (!first || data.IsCurrentDialogueExitable && !EndsWithThisText);
        if (_previousIconImageContainer is not null) _previousIconImageContainer.Active = !first;
        if (_exitDialogueImageContainer is not null) _exitDialogueImageContainer.Active = first;
    }
}

/// <summary>The way on where there is nothing to choose: no answer, or only one.</summary>
public sealed class DialogueExiterView : WidgetWithContent
{
    public const float SecondsBeforeExit = .3f;
    const float secondsToReadAnswer = .8f;

    [Authored] AnswerType _multipleChoiceType = null!;

    readonly SerialDisposable showing = new();

    protected override void OnCreated()
    {
        var typer = GetInChildren<TextTyper>(includeInactive: true)!;
        var data = GetInParents<DialogueDataContainer>()!;
        showing.AddTo(this);
        typer.OnStartTyping.Subscribe(_ =>
        {
            showing.Disposable = null;
            Hide();
        }).AddTo(this);
        typer.OnFullTextTyped.Subscribe(_ =>
        {
            if (data.CurrentDialogue.Value is not { } node) return;
            var isBeforeAnswers = node.NAnswers > 0 && data.IsCurrentTextLastForThisDialogue;
            if (isBeforeAnswers && (node.NAnswers > 1 || node.AnswerType != _multipleChoiceType)) return;
            showing.Disposable = Later.Seconds(isBeforeAnswers ? secondsToReadAnswer : SecondsBeforeExit, () => Show(true));
        }).AddTo(this);
    }
}

public sealed class DialogueHintDisplayer : WidgetWithContent
{
    [Authored] TextTyper _dialogueTyper = null!;
    /// <summary>Answers of this kind come with their hint; they need no button for it.</summary>
    [Authored] AnswerType? _openType = null;

    protected override void OnStart()
    {
        var data = GetInParents<DialogueDataContainer>()!;
        _dialogueTyper.OnStartTyping.Subscribe(_ => Hide()).AddTo(this);
        _dialogueTyper.OnFullTextTyped.DelayFrame(1)
            .Subscribe(_ => Show(data.IsCurrentTextLastForThisDialogue && data.CurrentDialogue.Value is { } node && IsOffered(node))).AddTo(this);
        Hide();
    }

    bool IsOffered(DialogueNodeData node) =>
        DialogueOptions.Instance.DisplayDialogueHintButton.Value && node.HasHint() && (_openType is null || node.AnswerType != _openType);
}

public sealed class DialogueHintTooltipButton : BasicButton
{
    const string tooltipTag = "Hint";

    [Authored] TooltipBlueprint _tooltip = null!;
    [Authored] float _verticalOffset = 60;

    /// <summary>The hint would stay open over the next text when somebody answers or leafs back by keys.</summary>
    protected override void OnDisabled() => TooltipManager.Instance?.GetDisplayer().CloseAll();

    protected override void ClickAction()
    {
        if (GetInParents<DialogueDataContainer>()!.CurrentDialogue.Value is not { } node || !node.HasHint()) return;
        TooltipManager.Instance?.Create(_tooltip)
            .SetClickPosition(((Zentoria.Engine.Canvas.RectTransform)Transform).WorldCenter)
            .SetVerticalOffset(_verticalOffset).SetTag(tooltipTag).SetText(node.GetHint()).Show();
        InputFieldActivation.GiveKeyboardBack();
    }
}

public sealed class DialogueHintDisplayOptionToggle : ReactiveToggle
{
    protected override ReadOnlyValue<bool> EnableProperty => DialogueOptions.Instance.DisplayDialogueHintButton.Property;

    protected override void SetEnabled(bool isEnabled) => DialogueOptions.Instance.DisplayDialogueHintButton.SetValue(isEnabled);
}
