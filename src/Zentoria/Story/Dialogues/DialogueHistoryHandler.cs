using Zentoria.Interface.Typewriter;
using Zentoria.Toolkit.Options;

namespace Zentoria.Story.Dialogues;

/// <summary>Lets the player step back, page by page, text by text, answer by answer.</summary>
public sealed class DialogueHistoryHandler : Component
{
    [Authored] TextTyper _typer = null!;

    readonly ObservableValue<bool> isFirstText = new();
    readonly Stack<DialogueNodeData> history = new();
    DialogueDataContainer data = null!;

    /// <summary>Whether there is nothing before what is shown.</summary>
    public ReadOnlyValue<bool> IsFirstTextProperty => isFirstText;

    protected override void OnCreated()
    {
        data = GetInParents<DialogueDataContainer>()!;
        data.OnDialogueFinished.Subscribe(_ => history.Clear()).AddTo(this);
        data.CurrentDialogue.Subscribe(Remember).AddTo(this);
        // From the first letter on: until then the button would still show what it did for the text before.
        _typer.OnStartTyping.AsUnitObservable().Merge(_typer.OnPageTyped.AsUnitObservable()).Subscribe(_ =>
            isFirstText.SetValue(history.Count <= 1 && data.IsFirstTextFromDialogue && _typer.IsFirstPage, forceNotify: true)).AddTo(this);
    }

    public void ReturnToPreviousText(bool manually)
    {
        if (_typer.ReturnToPreviousPage(withTyping: false) || data.GoToPreviousTextOfCurrentDialogue()) return;
        if (history.Count < 2)
        {
            data.CancelDialogue();
            return;
        }
        history.Pop();
        data.SetDialogue(history.Pop(), isPreviousDialogue: true, isFirstDialogue: false);
    }

    void Remember(DialogueNodeData? node)
    {
        if (node is not null && (!history.TryPeek(out var top) || !ReferenceEquals(top, node))) history.Push(node);
    }
}

public sealed class DialogueOptions : AppWide<DialogueOptions>
{
    public readonly BoolOption DisplayDialogueHintButton = new("dialogueHintButton", true, beginsAnew: true);
}
