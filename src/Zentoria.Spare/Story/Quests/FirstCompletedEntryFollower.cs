namespace Zentoria.Story.Quests;

/// <summary>Of its entries the first one that is completed decides, when it is created and whenever one of them is completed.</summary>
public abstract class FirstCompletedEntryFollower<T> : Component where T : class
{
    [Authored] bool _listenToObjectiveCompletion = true;

    protected abstract T[] Entries { get; }

    protected abstract Observable<T> Completions { get; }

    protected abstract bool IsCompleted(T entry);

    /// <param name="entry">Nothing while none is completed.</param>
    protected abstract void Apply(T? entry);

    protected override void OnCreated()
    {
        if (_listenToObjectiveCompletion) Completions.Subscribe(_ => Refresh()).AddTo(this);
        Refresh();
    }

    void Refresh() => Apply(Array.Find(Entries, IsCompleted));
}
