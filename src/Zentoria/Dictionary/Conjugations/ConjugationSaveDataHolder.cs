using Zentoria.Dictionary.Curriculum;
using Zentoria.Save.Holders;

namespace Zentoria.Dictionary.Conjugations;

public sealed class SerializableConjugationSaveData
{
    /// <summary>Keys of the unlocked forms.</summary>
    [Authored] public string[]? V;
}

/// <summary>The forms that the player has learnt. The default record holds those of a new game.</summary>
public sealed class ConjugationSaveDataHolder : JsonBasedSaveData<SerializableConjugationSaveData>
{
    [Authored] UnlockableConjugationFormArrayData _allConjugatedForms = null!;
    [Authored] LessonsSavedDataHolder _lessons = null!;

    readonly Subject<UnlockableConjugationForm> onUnlocked = new();
    readonly HashSet<UnlockableConjugationForm> unlocked = [];

    public Observable<UnlockableConjugationForm> OnUnlocked => onUnlocked;
    public int Count => unlocked.Count;

    public bool IsUnlocked(UnlockableConjugationForm conjugationForm) => unlocked.Contains(conjugationForm);

    public bool IsUnlocked(ConjugationFormData conjugationForm, ConjugableEntryType type) =>
        _allConjugatedForms.GetConjugationForm(conjugationForm, type) is { } form && IsUnlocked(form);

    public bool IsUnlocked(ConjugatedEntry conjugatedEntry) => IsUnlocked(conjugatedEntry.Form, conjugatedEntry.Type);

    /// <summary>Whether the player can understand it, which may be long before making it.</summary>
    public bool IsUnderstood(ConjugatedEntry conjugatedEntry) => IsUnlocked(conjugatedEntry)
        || (_allConjugatedForms.GetConjugationForm(conjugatedEntry)?.ExplainedFrom is { } lesson && _lessons.IsLessonFinished(lesson));

    public void Unlock(UnlockableConjugationForm conjugationForm, bool save)
    {
        if (!unlocked.Add(conjugationForm)) return;
        onUnlocked.OnNext(conjugationForm);
        if (save) Save();
    }

    /// <summary>Unlocks the forms that a new game begins with.</summary>
    public void UnlockFirstForms() => LoadDefaultData();

    public HashSet<UnlockableConjugationForm> GetUnlockedFormsForTest() => [.. unlocked.Where(static x => x.IsElligibleForTests)];

    public HashSet<UnlockableConjugationForm> GetUnlockedFormsForType(ConjugableEntryType type, bool onlyElligibleForTest) =>
        [.. unlocked.Where(x => x.ConjugableType == type && (x.IsElligibleForTests || !onlyElligibleForTest))];

    protected override void ClearContent() => unlocked.Clear();

    /// <summary>A record that says nothing of forms stands for a new game, an empty list for none.</summary>
    protected override void Load(SerializableConjugationSaveData data)
    {
        foreach (var key in data.V ?? GetDefaultValue().V ?? [])
            if (Array.Find(_allConjugatedForms.Value, x => x.Key == key) is { } form) unlocked.Add(form);
    }

    protected override SerializableConjugationSaveData ToSerializableData() => new() { V = [.. unlocked.Select(static x => x.Key)] };
}
