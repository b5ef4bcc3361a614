using Zentoria.Interface.Typewriter;
using Zentoria.Interface.Widgets;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Exams.Dialogues;

/// <summary>One way to answer in a dialogue. It is there once the last text of a node of its type is read.</summary>
public abstract class DialogueAnswerModeView : WidgetWithContent
{
    const int delayMSBeforeShowingAnswer = 200;

    [Authored] TextTyper _dialogueTyper = null!;
    [Authored] AnswerType _answerType = null!;

    GameTextDataContainer gameTextData = null!;
    GameText? previousText;

    protected DialogueDataContainer DialogueData { get; private set; } = null!;

    protected override void OnCreated()
    {
        DialogueData = GetInParents<DialogueDataContainer>()!;
        gameTextData = GetInParents<GameTextDataContainer>()!;
        // After a mistake the same question may be asked again: what is answered before it is read would be lost.
        DialogueData.CurrentDialogue.Changes.Subscribe(_ => Forget()).AddTo(this);
        _dialogueTyper.OnStartTyping.Subscribe(_ =>
        {
            if (!ReferenceEquals(gameTextData.Value, previousText)) Forget();
        }).AddTo(this);
        Hide();
    }

    /// <summary>Whoever has left the talk by then is not asked any more.</summary>
    protected override void OnEnabled() =>
        _dialogueTyper.OnFullTextTyped.DelayInSec(delayMSBeforeShowingAnswer / 1000.0).Subscribe(_ => OnTyped()).AddToEnabled(this);

    protected override void OnDisabled() => Forget();

    /// <param name="answers">At least one.</param>
    /// <param name="isSameText">The player has only read the question again.</param>
    protected abstract void Init(DialogueAnswer[] answers, bool isSameText);

    void OnTyped()
    {
        var text = gameTextData.Value;
        if (DialogueData is { IsCurrentTextLastForThisDialogue: true, CurrentDialogue.Value: { NAnswers: > 0 } node } && node.AnswerType == _answerType)
        {
            Show(true);
            Init(node.GetAnswers(), ReferenceEquals(text, previousText));
        }
        previousText = text;
    }

    void Forget()
    {
        previousText = null;
        Hide();
    }
}
