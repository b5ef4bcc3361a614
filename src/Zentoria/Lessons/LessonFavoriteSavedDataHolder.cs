using Zentoria.Dictionary.Curriculum;
using Zentoria.Save.Holders;

namespace Zentoria.Lessons;

public sealed class SerializableLessonsFavoriteSavedData
{
    /// <summary>Keys of the lessons, the first marked first.</summary>
    public string[]? K;
}

/// <summary>The lessons that the player has marked in the lesson book.</summary>
public sealed class LessonFavoriteSavedDataHolder : JsonBasedSaveData<SerializableLessonsFavoriteSavedData>
{
    readonly ObservableList<string> lessonKeys = new();

    public ObservableList<string> FavoriteList => lessonKeys;

    public bool IsFavorite(LessonData lesson) => lessonKeys.Contains(lesson.Key);

    public void AddToFavorite(LessonData lesson, bool save)
    {
        if (IsFavorite(lesson)) return;
        lessonKeys.Add(lesson.Key);
        if (save) Save();
    }

    public void RemoveFromFavorite(LessonData lesson, bool save)
    {
        if (!lessonKeys.Remove(lesson.Key)) return;
        if (save) Save();
    }

    public void ToggleFavorite(LessonData lesson)
    {
        if (IsFavorite(lesson)) RemoveFromFavorite(lesson, save: false);
        else AddToFavorite(lesson, save: false);
        Save();
    }

    protected override void ClearContent() => lessonKeys.Clear();

    protected override void Load(SerializableLessonsFavoriteSavedData record)
    {
        lessonKeys.Clear();
        foreach (var key in record.K ?? []) lessonKeys.Add(key);
    }

    protected override SerializableLessonsFavoriteSavedData ToSerializableData() => new() { K = [.. lessonKeys] };
}
