using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Story.Dialogues;

public enum DialogueAnswerStatus { Default = 0, Correct = 1, Wrong = 2 }

/// <summary>Names one way of giving answers; a view serves the nodes that carry its own tag.</summary>
public sealed class AnswerType : DataAsset;

public sealed class DialogueAnswer
{
    [Authored] DialogueAnswerStatus _status = DialogueAnswerStatus.Default;
    [Authored] GameText _text = new();
    [Authored] DialogueNodeData? _dialogue = null;
    [Authored] Optional<DialogueNodeData?> _secondaryDialogue = default;
    [Authored] bool _dontGoToNextDialogue = false;

    public DialogueAnswerStatus Status => _status;

    /// <summary>Choosing it is only reported; the dialogue stays where it is.</summary>
    public bool DontGoToNextDialogueNode => _dontGoToNextDialogue;

    public GameText GetGameText() => _text;

    /// <param name="status">How the answer was judged when it was given, which may differ from how it was written.</param>
    public DialogueNodeData? GetNextDialogue(DialogueAnswerStatus status) =>
        status == DialogueAnswerStatus.Wrong && _secondaryDialogue.Enabled ? _secondaryDialogue.Value : _dialogue;

    public DialogueNodeData? GetSecondaryDialogue() => _secondaryDialogue.Or(null);

    /// <summary>For answers that are written elsewhere than in XML.</summary>
    public static DialogueAnswer Create(GameText text, DialogueAnswerStatus status = DialogueAnswerStatus.Default, bool stays = false) =>
        new() { _text = text, _status = status, _dontGoToNextDialogue = stays };

    public void LeadTo(DialogueNodeData? next, Optional<DialogueNodeData?> whenWrong = default) => (_dialogue, _secondaryDialogue) = (next, whenWrong);
}

/// <summary>Texts said one after the other, and the answers to the last of them.</summary>
public sealed class DialogueNodeData : DataAsset
{
    [Authored] GameText[] _texts = [];
    [Authored] Optional<GameText> _hint = default;
    [Authored] AnswerType? _answerType = null;
    [Authored] bool _randomizeAnswersOrder = false;
    [Authored] bool _isForGood = false;
    [Authored] DialogueAnswer[] _answers = [];

    public int NText => _texts.Length;
    public int NAnswers => _answers.Length;
    public AnswerType? AnswerType => _answerType;

    /// <summary>What is answered here can never be answered otherwise.</summary>
    public bool IsForGood => _isForGood;

    public static DialogueNodeData FromGameTexts(params GameText[] texts) => Create(texts);

    public static DialogueNodeData Create(GameText[] texts, DialogueAnswer[]? answers = null, AnswerType? type = null, GameText? hint = null,
        bool shuffle = false, bool forGood = false) => new()
    {
        _texts = texts,
        _answers = answers ?? [],
        _answerType = type,
        _hint = hint is null ? default : new Optional<GameText>(hint),
        _randomizeAnswersOrder = shuffle,
        _isForGood = forGood,
    };

    public GameText GetText(int index) => _texts[index];

    public GameText[] GetTexts() => _texts;

    /// <summary>In the order in which they are offered; a shuffled one is drawn at each call.</summary>
    public DialogueAnswer[] GetAnswers()
    {
        if (!_randomizeAnswersOrder) return _answers;
        DialogueAnswer[] shuffled = [.. _answers];
        shuffled.Shuffle();
        return shuffled;
    }

    public bool HasHint() => _hint is { Enabled: true, Value: not null } && !string.IsNullOrEmpty(_hint.Value.ToString());

    public GameText GetHint() => _hint.Value;

    /// <summary>Whether the node can be reached by answering.</summary>
    public bool ContainsNode(DialogueNodeData node) => Reaches(node, []);

    bool Reaches(DialogueNodeData node, HashSet<DialogueNodeData> visited)
    {
        if (ReferenceEquals(this, node)) return true;
        foreach (var answer in _answers)
        {
            if (answer.GetNextDialogue(DialogueAnswerStatus.Default) is { } next && visited.Add(next) && next.Reaches(node, visited)) return true;
            if (answer.GetSecondaryDialogue() is { } secondary && visited.Add(secondary) && secondary.Reaches(node, visited)) return true;
        }
        return false;
    }

    public override string ToString() => Name;
}

/// <summary>Decides which dialogue somebody begins.</summary>
public interface IDialogueSelector
{
    DialogueNodeData? GetDialogue();
}

public interface IWithDialogue
{
    DialogueNodeData? Dialogue { get; }
    DialogueNodeData? SecondaryDialogue { get; }
}

public sealed class ReactiveDialogueNodeDataHolder : ReactiveVariable<DialogueNodeData?>;

/// <summary>The answer that one slot of a view shows.</summary>
public sealed class DialogueAnswerDataContainer : ReactivePropertyDataContainer<DialogueAnswer?>;
