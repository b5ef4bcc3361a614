namespace Zentoria.Dictionary.Kanjidex.Lists;

/// <summary>Kanji the player picks one by one.</summary>
public sealed class KanjiModelListDataContainer : Component
{
    readonly ObservableList<KanjiModel> kanjiList = new();

    public ObservableList<KanjiModel> KanjiList => kanjiList;

    public void Add(KanjiModel? model)
    {
        if (model is not null && !kanjiList.Contains(model)) SafeAdd(model);
    }

    /// <summary>The newest model of a kanji replaces an older one.</summary>
    public void SafeAdd(KanjiModel model)
    {
        Remove(model);
        kanjiList.Add(model);
    }

    public void Remove(KanjiModel? model)
    {
        if (Find(model) is { } same) kanjiList.Remove(same);
    }

    public bool Contains(KanjiModel? model) => Find(model) is not null;

    public void Clear() => kanjiList.Clear();

    KanjiModel? Find(KanjiModel? model) => model is null ? null : kanjiList.FirstOrDefault(x => x.KanjiEntry.Kanji == model.KanjiEntry.Kanji);
}
