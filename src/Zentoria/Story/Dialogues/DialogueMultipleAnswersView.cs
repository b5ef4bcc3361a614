using Zentoria.Engine.Canvas;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Typewriter;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Dialogues;

/// <summary>Offers the answers to choose from once the last text is read.</summary>
public sealed class DialogueMultipleAnswersView : Component
{
    const int delayMSBeforeShowingAnswer = 200;

    [Authored] TextTyper _dialogueTyper = null!;
    [Authored] AnswerType _multipleChoiceType = null!;
    [Authored] DialogueAnswerDataContainer[] _answerDataContainers = [];

    readonly Subject<DialogueAnswer[]> onAnswersDisplayed = new();
    DialogueDataContainer dialogueData = null!;
    GameTextDataContainer gameTextData = null!;
    GameText? previousText;

    public Observable<DialogueAnswer[]> OnAnswersDisplayed => onAnswersDisplayed;

    protected override void OnCreated()
    {
        dialogueData = GetInParents<DialogueDataContainer>()!;
        gameTextData = GetInParents<GameTextDataContainer>()!;
        _dialogueTyper.OnStartTyping.Subscribe(_ =>
        {
            if (!ReferenceEquals(gameTextData.Value, previousText)) HideAll();
        }).AddTo(this);
        // Whoever asks once more hears the question first.
        dialogueData.OnDialogueFinished.Subscribe(_ => previousText = null).AddTo(this);
        _dialogueTyper.OnFullTextTyped.DelayInSec(delayMSBeforeShowingAnswer / 1000.0).Subscribe(_ => OnTyped()).AddTo(this);
        HideAll();
    }

    void OnTyped()
    {
        var text = gameTextData.Value;
        if (dialogueData.IsCurrentTextLastForThisDialogue) Fill();
        previousText = text;
    }

    void Fill()
    {
        if (dialogueData.CurrentDialogue.Value is not { } node || node.AnswerType != _multipleChoiceType) return;
        var answers = node.GetAnswers();
        if (answers.Length > _answerDataContainers.Length)
            Log.Warning($"{node}: {answers.Length} answers, but the screen has room for {_answerDataContainers.Length}. The last ones are left out.");
        for (var i = 0; i < Math.Min(answers.Length, _answerDataContainers.Length); i++)
        {
            _answerDataContainers[i].Object.Active = true;
            // The same answer may read otherwise by now: in another language, or without furigana.
            _answerDataContainers[i].SetValue(answers[i], forceNotify: true);
        }
        // Whoever presses on to read has not answered.
        if (node.IsForGood) UINavigator.Instance?.LeaveChoiceToPlayer();
        onAnswersDisplayed.OnNext(answers);
    }

    void HideAll()
    {
        foreach (var slot in _answerDataContainers) slot.Object.Active = false;
    }
}

public sealed class DialogueAnswerButton : BasicButton
{
    protected override void ClickAction()
    {
        if (GetInParents<DialogueAnswerDataContainer>()!.Value is { } answer) GetInParents<DialogueDataContainer>()!.AnswerDialogue(answer);
    }
}

[Requires(typeof(Text))]
public sealed class DialogueAnswerTextView : Component, ITextApplier
{
    readonly ObservableValue<string?> text = new();

    public ReadOnlyValue<string?> TextProperty => text;

    protected override void OnStart()
    {
        var view = Get<Text>()!;
        GetInParents<DialogueAnswerDataContainer>()!.Property.Subscribe(answer =>
        {
            if (answer is null) return;
            // A click on a speaker would give the answer.
            view.Value = AudioInTextFormatter.RemoveSpeakers(answer.GetGameText())!;
            text.SetValue(view.Value, forceNotify: true);
        }).AddTo(this);
    }
}
