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
    readonly ObservableList<string> _lessonKeys = new();

    public ObservableList<string> FavoriteList => _lessonKeys;

    public bool IsFavorite(LessonData lesson) => _lessonKeys.Contains(lesson.Key);

    public void AddToFavorite(LessonData lesson, bool save)
    {
        if (IsFavorite(lesson)) return;
        _lessonKeys.Add(lesson.Key);
        if (save) Save();
    }

    public void RemoveFromFavorite(LessonData lesson, bool save)
    {
        if (!_lessonKeys.Remove(lesson.Key)) return;
        if (save) Save();
    }

    public void ToggleFavorite(LessonData lesson)
    {
        if (IsFavorite(lesson)) RemoveFromFavorite(lesson, save: false);
        else AddToFavorite(lesson, save: false);
        Save();
    }

    protected override void ClearContent() => _lessonKeys.Clear();

    protected override void Load(SerializableLessonsFavoriteSavedData record)
    {
        _lessonKeys.Clear();
        foreach (var key in record.K ?? []) _lessonKeys.Add(key);
    }

    protected override SerializableLessonsFavoriteSavedData ToSerializableData() => new() { K = [.. _lessonKeys] };
}
