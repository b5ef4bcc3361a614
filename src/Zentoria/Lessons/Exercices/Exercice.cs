using Zentoria.Dictionary.Curriculum;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Lessons.Exercices;

/// <summary>One step of a lesson. Views show it and pass on what the player answers.</summary>
public abstract class Exercice(ILessonTopic topic, bool isSkipable)
{
    public readonly ILessonTopic Topic = topic;

    /// <summary>Whoever knows the topic may go on to the next one.</summary>
    public readonly bool IsSkipable = isSkipable;

    readonly Subject<Unit> _isFinishedSubjet = new();
    bool _isFinished;

    public Observable<Unit> IsFinishedObservable => _isFinishedSubjet;

    /// <summary>The text that tells the player what to do.</summary>
    public abstract string DescriptionKey { get; }

    public virtual string? GetDescription(GameTextDictionaryVariable dictionary) => DescriptionKey == "" ? null : dictionary.GetText(DescriptionKey)?.GetText();

    /// <summary>Each time it is about to be shown.</summary>
    public abstract void Prepare();

    /// <summary>As if the player had answered.</summary>
    public abstract void AutoFinish();

    public bool IsFinished() => _isFinished;

    public void Finish(bool notify)
    {
        _isFinished = true;
        if (notify) _isFinishedSubjet.OnNext(Unit.Default);
    }
}

/// <summary>Is finished by one exact text.</summary>
public abstract class TextAnswerBasedExercice(ILessonTopic topic, bool isSkipable) : Exercice(topic, isSkipable)
{
    string _currentAnswer = "";

    public string CurrentAnswer => _currentAnswer;

    protected abstract string CorrectAnswer { get; }

    public override void Prepare() => _currentAnswer = "";

    public override void AutoFinish() => SetAnswer(CorrectAnswer);

    public string GetCorrectAnswer() => CorrectAnswer;

    /// <summary>Whether it is right.</summary>
    public bool SetAnswer(string answer)
    {
        _currentAnswer = answer;
        if (answer != CorrectAnswer) return false;
        Finish(notify: true);
        return true;
    }
}
