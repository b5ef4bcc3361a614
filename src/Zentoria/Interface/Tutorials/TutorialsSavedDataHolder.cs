using Zentoria.Save.Holders;

namespace Zentoria.Interface.Tutorials;

public sealed class SerializableTutorialsSavedData
{
    [Authored] public string[] T = [];
}

/// <summary>The tutorials that the player has seen.</summary>
public sealed class TutorialsSavedDataHolder : JsonBasedSaveData<SerializableTutorialsSavedData>
{
    readonly List<string> tutorials = [];
    readonly Subject<TutorialData> onTutorialFinished = new();

    /// <summary>Tells of a tutorial that was seen for the first time.</summary>
    public Observable<TutorialData> OnTutorialFinished => onTutorialFinished;

    public bool IsTutorialCompleted(TutorialData tutorial) => tutorials.Contains(tutorial.Key);

    public void FinishTutorial(TutorialData tutorial)
    {
        if (IsTutorialCompleted(tutorial)) return;
        tutorials.Add(tutorial.Key);
        onTutorialFinished.OnNext(tutorial);
        Save();
    }

    protected override void ClearContent() => tutorials.Clear();

    protected override void Load(SerializableTutorialsSavedData record) => tutorials.AddRange((record.T ?? []).Distinct().Except(tutorials));

    protected override SerializableTutorialsSavedData ToSerializableData() => new() { T = [.. tutorials] };
}
