using Zentoria.Dictionary.Words;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Sentences;

/// <summary>Fills a few places with sentences of the word above. The main sentence comes first, and others on request.</summary>
public sealed class ExempleSentencesFromEntryDataSetter : Component, IRefreshable
{
    [Authored] ExempleSentenceDataContainer[] _dataList = [];
    [Authored] SceneObject _rerollContent = null!;
    [Authored] ExempleSentencesDictionary _exempleSentences = null!;

    ExempleSentence[] currentSentences = [];
    DictionaryEntryDataContainer entryData = null!;

    protected override void OnCreated() => entryData = GetInParents<DictionaryEntryDataContainer>()!;

    protected override void OnStart() => entryData.Property.Subscribe(OnEntryChanged).AddTo(this);

    public void OnEntryChanged(DictionaryEntry? entry)
    {
        currentSentences = entry is null ? [] : _exempleSentences.GetExempleSentences(entry.Key, onlyUnlocked: true) ?? [];
        if (entry is not null) RefreshView(SelectSentences(entry, isInit: true), forceNotify: false);
        _rerollContent.Active = currentSentences.Length > _dataList.Length;
        Object.Active = currentSentences.Length > 0;
    }

    public ExempleSentence[] SelectSentences(DictionaryEntry entry, bool isInit)
    {
        if (!isInit) currentSentences.Shuffle();
        return [.. currentSentences.Take(_dataList.Length).OrderBy(x => !x.IsMain(entry.Key)).ThenBy(static x => x.DisplayOrder)];
    }

    public void RefreshView(ExempleSentence[] sentences, bool forceNotify)
    {
        for (var i = 0; i < _dataList.Length; i++)
        {
            if (i < sentences.Length) _dataList[i].SetValue(sentences[i], forceNotify);
            else _dataList[i].SetValue(null);
        }
    }

    public void Randomize() => Select(forceNotify: false);

    /// <summary>Every place is drawn again, also when it keeps its sentence.</summary>
    public void Refresh() => Select(forceNotify: true);

    void Select(bool forceNotify)
    {
        if (entryData.Value is { } entry) RefreshView(SelectSentences(entry, isInit: false), forceNotify);
    }
}
