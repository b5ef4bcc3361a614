using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Tooltips;
using Zentoria.Engine.Canvas;
using Zentoria.Exams.Answers;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Tooltips;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Views;

/// <summary>Offers the choices of a question in random order.</summary>
public sealed class MultipleChoiceAnswerView : TestAnswerView<MultipleChoiceAnswer>
{
    QuestionMultipleAnswerButton[] questionButtons = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        questionButtons = [.. Object.GetAllInChildren<QuestionMultipleAnswerButton>(includeInactive: true)];
    }

    /// <summary>A player who knows few words is offered fewer choices.</summary>
    public override void Init(MultipleChoiceAnswer answer)
    {
        var order = GetButtonIndexes(answer.ChoiceCount);
        for (var i = 0; i < questionButtons.Length; i++)
        {
            questionButtons[i].Object.Active = i < order.Count;
            if (i < order.Count) questionButtons[i].Init(answer, order[i]);
        }
    }

    public static IReadOnlyList<int> GetButtonIndexes(int count) => Utils.GenerateListOfRandomIndex(count);
}

public sealed class QuestionMultipleAnswerButton : BasicButton
{
    [Authored] Text _text = null!;

    TestDataContainer dataHolder = null!;

    public string Answer { get; private set; } = "";
    public bool HasCorrectAnswer { get; private set; }
    /// <summary>The word that the choice stands for; none for made-up readings and writings.</summary>
    public IJapaneseWordWithMeaning? JapaneseWord { get; private set; }

    protected override void OnCreated()
    {
        dataHolder = GetInParents<TestDataContainer>()!;
        dataHolder.LastAnswer.Changes.Subscribe(_ => Disable()).AddTo(this);
    }

    public void Init(MultipleChoiceAnswer answer, int index)
    {
        _text.Value = Answer = answer.GetChoice(index);
        HasCorrectAnswer = answer.IsCorrect(index);
        JapaneseWord = (answer as MultipleChoiceAnswerWithJapaneseWords)?.GetWord(index);
        Enable();
    }

    protected override void ClickAction()
    {
        if (dataHolder.IsQuestionRead) dataHolder.AnswerCurrentQuestion(Answer, waitBeforeGoingToNextQuestion: false);
    }
}

/// <summary>Shows which choice was right and which one the player took, and explains each of them when asked.</summary>
[Requires(typeof(QuestionMultipleAnswerButton))]
[Requires(typeof(AnswerLook))]
public sealed class MultipleChoiceAnswerButtonFeedbackView : TestAnswerFeedbackView<MultipleChoiceAnswer>
{
    [Authored] SceneObject _infoButtonContainer = null!;
    [Authored] SceneObject _rightMark = null!;
    [Authored] SceneObject _wrongMark = null!;

    QuestionMultipleAnswerButton answerButton = null!;
    ITestGoToNextQuestionAutoSkipper? autoSkipper;

    protected override void OnCreated()
    {
        answerButton = Get<QuestionMultipleAnswerButton>()!;
        autoSkipper = GetInParents<ITestGoToNextQuestionAutoSkipper>();
        base.OnCreated();
    }

    protected override void OnEnabled() => ResetFeedbackView();

    public override void ResetFeedbackView()
    {
        ShowVerdict(AnswerState.Free);
        DisplayInfoButton(false);
    }

    public override void DisplayFeedbackView(bool isCorrect, string answer, TestQuestion question)
    {
        if (answerButton.HasCorrectAnswer) ShowVerdict(AnswerState.Right);
        else if (answerButton.Answer == answer) ShowVerdict(AnswerState.Wrong);
        if (autoSkipper?.ShouldGoToNextQuestionAuto(isCorrect) != true) DisplayInfoButton(answerButton.JapaneseWord is not null);
    }

    public void DisplayInfoButton(bool show) => _infoButtonContainer.Active = show;

    void ShowVerdict(AnswerState state)
    {
        Get<AnswerLook>()!.Show(state);
        _rightMark.Active = state == AnswerState.Right;
        _wrongMark.Active = state == AnswerState.Wrong;
    }
}

/// <summary>Explains the word of a choice.</summary>
public sealed class MultipleChoiceAnswerInfoButton : BasicButton
{
    public const string TooltipTag = "multipleAnswerInfo";

    [Authored] TooltipBlueprint _tooltip = null!;
    [Authored] TextFormatter? _tootltipTitleFormatter = null;
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    QuestionMultipleAnswerButton answerButton = null!;

    protected override void OnCreated() => answerButton = GetInParents<QuestionMultipleAnswerButton>()!;

    /// <summary>The next question has other choices.</summary>
    protected override void OnDisabled() => TooltipManager.Instance?.GetDisplayer().CloseAll();

    protected override void ClickAction()
    {
        if (answerButton.JapaneseWord is not { } word) return;
        TooltipManager.Instance?.Create(_tooltip).FillTooltipWithJapaneseWord(word, isKnown: true, _tootltipTitleFormatter, _furiganaSaveData)
            .SetVerticalOffset(Object.Rect().Height).SetTag(TooltipTag).Show();
    }
}
