using Zentoria.Interface.Typewriter;
using Zentoria.Interface.Widgets;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Exams.Dialogues;

/// <summary>One way to answer in a dialogue. It is there once the last text of a node of its type is read.</summary>
public abstract class DialogueAnswerModeView : WidgetWithContent
{
    const int DelayMSBeforeShowingAnswer = 200;

    [Authored] TextTyper _dialogueTyper = null!;
    [Authored] AnswerType _answerType = null!;

    GameTextDataContainer _gameTextData = null!;
    GameText? _previousText;

    protected DialogueDataContainer DialogueData { get; private set; } = null!;

    protected override void OnCreated()
    {
        DialogueData = GetInParents<DialogueDataContainer>()!;
        _gameTextData = GetInParents<GameTextDataContainer>()!;
        _dialogueTyper.OnStartTyping.Subscribe(_ =>
        {
            if (!ReferenceEquals(_gameTextData.Value, _previousText)) Forget();
        }).AddTo(this);
        _dialogueTyper.OnFullTextTyped.DelaySeconds(DelayMSBeforeShowingAnswer / 1000.0).Subscribe(_ => OnTyped()).AddTo(this);
        Hide();
    }

    protected override void OnDisabled() => Forget();

    /// <param name="answers">At least one.</param>
    /// <param name="isSameText">The player has only read the question again.</param>
    protected abstract void Init(DialogueAnswer[] answers, bool isSameText);

    void OnTyped()
    {
        var text = _gameTextData.Value;
        if (DialogueData is { IsCurrentTextLastForThisDialogue: true, CurrentDialogue.Value: { NAnswers: > 0 } node } && node.AnswerType == _answerType)
        {
            Show(true);
            Init(node.GetAnswers(), ReferenceEquals(text, _previousText));
        }
        _previousText = text;
    }

    void Forget()
    {
        _previousText = null;
        Hide();
    }
}
