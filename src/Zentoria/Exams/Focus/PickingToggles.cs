using Zentoria.Dictionary.Kanjidex.Lists;
using Zentoria.Dictionary.Lists;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Toggles;

namespace Zentoria.Exams.Focus;

/// <summary>Picks the word of its row for the test.</summary>
public sealed class PickedWordToggle : BasicToggle
{
    DictionaryEntryListDataContainer _picked = null!;
    DictionaryEntryDataContainer _word = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        (_picked, _word) = (GetInParents<DictionaryEntryListDataContainer>()!, GetInParents<DictionaryEntryDataContainer>()!);
    }

    protected override void OnStart() => _word.Property.Subscribe(x => Toggle.SetWithoutNotify(x is not null && _picked.Contains(x))).AddTo(this);

    protected override void OnValueChanged(bool isEnabled)
    {
        if (_word.Value is not { } word) return;
        if (isEnabled) _picked.Add(word);
        else _picked.Remove(word);
    }
}

/// <summary>Picks the kanji of its cell for the test.</summary>
public sealed class PickedKanjiToggle : BasicToggle
{
    KanjiModelListDataContainer _picked = null!;
    KanjiModelReactiveDataContainer _kanji = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        (_picked, _kanji) = (GetInParents<KanjiModelListDataContainer>()!, GetInParents<KanjiModelReactiveDataContainer>()!);
    }

    protected override void OnStart() => _kanji.Property.Subscribe(x => Toggle.SetWithoutNotify(_picked.Contains(x))).AddTo(this);

    protected override void OnValueChanged(bool isEnabled)
    {
        if (isEnabled) _picked.Add(_kanji.Value);
        else _picked.Remove(_kanji.Value);
    }
}
