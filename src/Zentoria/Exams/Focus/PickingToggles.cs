using Zentoria.Dictionary.Kanjidex.Lists;
using Zentoria.Dictionary.Lists;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Toggles;

namespace Zentoria.Exams.Focus;

/// <summary>Picks the word of its row for the test.</summary>
public sealed class PickedWordToggle : BasicToggle
{
    DictionaryEntryListDataContainer picked = null!;
    DictionaryEntryDataContainer word = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        (picked, word) = (GetInParents<DictionaryEntryListDataContainer>()!, GetInParents<DictionaryEntryDataContainer>()!);
    }

    protected override void OnStart() =>
        word.Property.CombineLatest(picked.List.CountValue, static (x, _) => x)
            .Subscribe(x => Toggle.SetWithoutNotify(x is not null && picked.Contains(x))).AddTo(this);

    protected override void OnValueChanged(bool isEnabled)
    {
        if (this.word.Value is not { } word) return;
        if (isEnabled) picked.Add(word);
        else picked.Remove(word);
    }
}

/// <summary>Picks the kanji of its cell for the test.</summary>
public sealed class PickedKanjiToggle : BasicToggle
{
    KanjiModelListDataContainer picked = null!;
    KanjiModelReactiveDataContainer kanji = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        (picked, kanji) = (GetInParents<KanjiModelListDataContainer>()!, GetInParents<KanjiModelReactiveDataContainer>()!);
    }

    protected override void OnStart() =>
        kanji.Property.CombineLatest(picked.KanjiList.CountValue, static (x, _) => x).Subscribe(x => Toggle.SetWithoutNotify(picked.Contains(x))).AddTo(this);

    protected override void OnValueChanged(bool isEnabled)
    {
        if (isEnabled) picked.Add(kanji.Value);
        else picked.Remove(kanji.Value);
    }
}
