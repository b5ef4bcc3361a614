namespace Zentoria.Lessons.Exercices;

/// <summary>The exercises of one lesson, in order.</summary>
public sealed class ExerciceSequence(params Exercice[]? exercices)
{
    readonly Exercice[] exercices = exercices ?? [];

    public Exercice[] Exercices => this.exercices;
    public int Count => this.exercices.Length;

    public Exercice? PickFirstNotFinished() => Array.Find(this.exercices, static x => !x.IsFinished());

    public Exercice? GetNext() => PickFirstNotFinished();

    /// <summary>Whether nothing is left to do, which is also true without exercises.</summary>
    public bool IsFinished() => Array.TrueForAll(this.exercices, static x => x.IsFinished());

    public int GetFinishedCount() => this.exercices.Count(static x => x.IsFinished());

    /// <summary>The share that is done, from 0 to 1.</summary>
    public float GetProgress() => Count == 0 ? 1 : (float)GetFinishedCount() / Count;

    /// <summary>Takes up a lesson where it was left. Nobody is told.</summary>
    public void FinishNFirst(int n)
    {
        foreach (var exercice in this.exercices.Take(n)) exercice.Finish(notify: false);
    }
}
