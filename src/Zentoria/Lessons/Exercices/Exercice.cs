using Zentoria.Dictionary.Curriculum;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Lessons.Exercices;

/// <summary>One step of a lesson. Views show it and pass on what the player answers.</summary>
public abstract class Exercice(ILessonTopic topic, bool isSkipable)
{
    public readonly ILessonTopic Topic = topic;

    /// <summary>Whoever knows the topic may go on to the next one.</summary>
    public readonly bool IsSkipable = isSkipable;

    readonly Subject<Unit> isFinishedSubjet = new();
    bool isFinished;

    public Observable<Unit> IsFinishedObservable => isFinishedSubjet;

    /// <summary>The text that tells the player what to do.</summary>
    public abstract string DescriptionKey { get; }

    public virtual string? GetDescription(GameTextDictionaryVariable dictionary) => DescriptionKey == "" ? null : dictionary.GetText(DescriptionKey)?.GetText();

    /// <summary>Called each time the exercise is about to be shown.</summary>
    public abstract void Prepare();

    /// <summary>Finishes the exercise as if the player had answered.</summary>
    public abstract void AutoFinish();

    public bool IsFinished() => isFinished;

    public void Finish(bool notify)
    {
        isFinished = true;
        if (notify) isFinishedSubjet.OnNext(Unit.Default);
    }
}

/// <summary>An exercise that a text finishes.</summary>
public abstract class TextAnswerBasedExercice(ILessonTopic topic, bool isSkipable) : Exercice(topic, isSkipable)
{
    string currentAnswer = "";

    public string CurrentAnswer => currentAnswer;

    protected abstract string CorrectAnswer { get; }

    public override void Prepare() => currentAnswer = "";

    public override void AutoFinish() => SetAnswer(CorrectAnswer);

    public string GetCorrectAnswer() => CorrectAnswer;

    /// <summary>The first is the one that is told.</summary>
    public virtual string[] RightAnswers => [CorrectAnswer];

    /// <summary>Takes an answer, and tells whether it is right.</summary>
    public bool SetAnswer(string answer)
    {
        currentAnswer = answer;
        if (!RightAnswers.Contains(answer)) return false;
        Finish(notify: true);
        return true;
    }
}
