using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Ordering;
using Zentoria.Exams.Questions;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Models;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tooltips;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Options;

namespace Zentoria.Exams.Views;

/// <summary>Prepares the test of the generator beside it; its screen starts it.</summary>
public sealed class TestGeneratorButton : BasicButton
{
    [Authored] LanguageTestVariable _currentTestVariable = null!;

    protected override void ClickAction() => _currentTestVariable.SetValue(Get<ILanguageTestGenerator>()!.GenerateTest());
}

public sealed class StopTestButton : BasicButton
{
    protected override void ClickAction() => GetInParents<TestDataContainer>()!.FinishTest();
}

/// <summary>Gives the question up and shows its answer.</summary>
public sealed class TestQuestionDontKnowButton : BasicButton
{
    [Authored] AnswerByBlocksDataContainer _answerByBlockData = null!;

    TestDataContainer testData = null!;

    protected override void OnCreated() => testData = GetInParents<TestDataContainer>()!;

    public void DontKnowForSentence() => _answerByBlockData.DontKnowAnswer();

    protected override void ClickAction()
    {
        if (testData.CurrentQuestion.Value is not { } question) return;
        if (question.Answer is QuestionAnswerByBlocks) DontKnowForSentence();
        else testData.DontKnowAnswerOfQuestion();
    }
}

public sealed class TestDontKnowButtonDisplayer : WidgetWithContent
{
    protected override void OnStart() => GetInParents<TestDataContainer>()!.IsDuringAQuestion
        .CombineLatest(GameOptions.Instance.DontKnowButtonDuringTests.Property, static (isAsked, isWanted) => isAsked && isWanted).Subscribe(Show).AddTo(this);
}

/// <summary>A hint at the meaning, unless the question shows it anyway.</summary>
public sealed class TestMeaningHintDisplayer : WidgetWithContent
{
    protected override void OnStart()
    {
        var test = GetInParents<TestDataContainer>()!;
        test.IsDuringAQuestion.CombineLatest(test.CurrentQuestion,
            static (isAsked, question) => isAsked && question is { Statement: var asked } && FindMeaning(question) is { } meaning
            && (asked as IText)?.Text?.Contains(meaning) != true && (asked as IHint)?.Hint?.Contains(meaning) != true).Subscribe(Show).AddTo(this);
    }

    /// <summary>Of the whole sentence where that is the answer; its one word would say little.</summary>
    public static string? FindMeaning(TestQuestion? question) =>
        question is SentenceOrderQuestion order ? order.ExempleSentence.Meaning : (question?.Topic as DictionaryEntry)?.Meaning;
}

public sealed class CurrentTestedEntryMeaningTooltipButton : BasicButton
{
    [Authored] TooltipBlueprint _tooltip = null!;

    protected override void OnStart()
    {
        base.OnStart();
        // Who has answered reads what was right.
        var test = GetInParents<TestDataContainer>()!;
        test.LastAnswer.Changes.Subscribe(static _ => TooltipManager.Instance?.GetDisplayer().CloseAll()).AddTo(this);
        // And who writes sees what they write: the hint lies above the field.
        foreach (var typed in test.Object.GetAllInChildren<VirtualKeyboardInputData>(includeInactive: true))
            typed.OnValueChanged.Where(static x => x.Text != "").Subscribe(static _ => TooltipManager.Instance?.GetDisplayer().CloseAll()).AddTo(this);
    }

    protected override void ClickAction()
    {
        TooltipManager.Instance?.Create(_tooltip).SetClickPosition(((RectTransform)Transform).WorldCenter)
            .SetText(TestMeaningHintDisplayer.FindMeaning(GetInParents<TestDataContainer>()!.CurrentQuestion.Value)).Show();
        InputFieldActivation.GiveKeyboardBack();
    }
}

/// <summary>All there is to know about the word that was asked.</summary>
public sealed class TestOpenWordMoreInfoPopupButton : BasicButton
{
    [Authored] UIScreen _wordPopupScreen = null!;
    [Authored] DictionaryEntryVariable _currentWord = null!;

    protected override void ClickAction()
    {
        _currentWord.SetValue(GetInParents<TestDataContainer>()!.CurrentTestedWord);
        _wordPopupScreen.Open();
    }
}
