using Zentoria.Dictionary.Words;
using Zentoria.Interface.Sound;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Dictionary.Sentences;

/// <summary>
/// Fills a few places with sentences of the word above. The main sentence comes first, and the next ones on request, each once before any comes again.
/// </summary>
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
        if (!isInit) currentSentences = [.. currentSentences.Skip(_dataList.Length), .. currentSentences.Take(_dataList.Length)];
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

    public void Randomize()
    {
        if (entryData.Value is not { } entry) return;
        if (Array.Exists(_dataList, static x => x.Value.IsHeard())) AudioEvents.Instance.Hush();
        RefreshView(SelectSentences(entry, isInit: false), forceNotify: false);
    }

    /// <summary>Every place draws its sentence again.</summary>
    public void Refresh()
    {
        if (entryData.Value is { } entry) RefreshView(SelectSentences(entry, isInit: true), forceNotify: true);
    }
}
