using Zentoria.Engine.Canvas;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Ordering;
using Zentoria.Exams.Views;
using Zentoria.Input.VirtualKeyboards;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Widgets;
using Zentoria.Japanese.Keyboard;
using Zentoria.Japanese.Model;
using Zentoria.Lessons.Views;
using Zentoria.Lessons.Views.Typing;

namespace Zentoria.Exams.Battles.Views;

public sealed class BattleChoicesView : TestAnswerView<MultipleChoiceAnswer>
{
    [Authored] BattleChoiceButton[] _choices = [];

    public override void Init(MultipleChoiceAnswer answer)
    {
        for (var i = 0; i < _choices.Length; i++)
        {
            _choices[i].Object.Active = i < answer.ChoiceCount;
            if (i < answer.ChoiceCount) _choices[i].Init(answer.GetChoice(i));
        }
    }
}

[Requires(typeof(AnswerLook))]
public sealed class BattleChoiceButton : BasicButton
{
    [Authored] Text _label = null!;

    TestDataContainer _data = null!;
    string choice = "";

    protected override void OnCreated()
    {
        _data = GetInParents<TestDataContainer>()!;
        _data.LastAnswer.Changes.Subscribe(x => ShowVerdict(x!)).AddTo(this);
    }

    public void Init(string text)
    {
        _label.Value = choice = text;
        Get<AnswerLook>()!.Show(AnswerState.Free);
    }

    protected override void ClickAction() => _data.AnswerCurrentQuestion(choice, waitBeforeGoingToNextQuestion: false);

    void ShowVerdict(TestAnswer answer)
    {
        if (_data.CurrentQuestion.Value!.Answer.IsCorrect(choice)) Get<AnswerLook>()!.Show(AnswerState.Right);
        else if (answer.Answer == choice) Get<AnswerLook>()!.Show(AnswerState.Wrong);
    }
}

/// <summary>An answer that is written in kana.</summary>
public sealed class BattleTypingView : TestAnswerView<OpenQuestionAnswer>
{
    [Authored] VirtualKeyboardInputData _keyboard = null!;
    [Authored] VirtualKanaKeyboardKeysInitialiser _keyboardInit = null!;
    [Authored] InputFieldRomajiToKanaConverter _converter = null!;

    protected override void OnStart()
    {
        base.OnStart();
        _keyboard.OnInputSubmit.Subscribe(OnInputValidated).AddTo(this);
    }

    public override void Init(OpenQuestionAnswer answer)
    {
        var expected = answer.GetLonguestCorrectAnswer();
        _keyboardInit.Init(expected);
        _converter.SetMode(expected[0].IsKatakana() ? InputFieldRomajiToKanaConverter.Mode.Katakana : InputFieldRomajiToKanaConverter.Mode.Hiragana);
        _converter.ResetInput();
    }

    void OnInputValidated(string input)
    {
        if (!_testData.IsDuringAQuestion.Value || input == "") return;
        _testData.AnswerCurrentQuestion(TestInputValidationUtils.InputSafePostProcess(input, _keyboard.CharLimit.Value), waitBeforeGoingToNextQuestion: false);
    }
}

public sealed class BattleSentenceView : TestAnswerView<QuestionAnswerByBlocks>
{
    [Authored] AnswerByBlocksDataContainer _blocks = null!;

    public override void Init(QuestionAnswerByBlocks answer) => _blocks.Init(answer.SentenceByBlocks);
}

/// <summary>After a mistake: what would have been right, and the way on.</summary>
public sealed class BattleMistakeView : WidgetWithContent
{
    [Authored] Text _correctAnswer = null!;

    protected override void OnStart()
    {
        var data = GetInParents<TestDataContainer>()!;
        data.CurrentQuestion.Subscribe(_ => Hide()).AddTo(this);
        data.LastAnswer.Changes.Where(static x => x is { IsCorrect: false }).Subscribe(_ =>
        {
            _correctAnswer.Value = data.CurrentQuestion.Value!.Answer.GetFirstAnswer();
            Show(true);
        }).AddTo(this);
    }
}

public sealed class BattleNextQuestionButton : BasicButton
{
    protected override void ClickAction() => GetInParents<TestDataContainer>()!.GoToNextQuestion();
}
