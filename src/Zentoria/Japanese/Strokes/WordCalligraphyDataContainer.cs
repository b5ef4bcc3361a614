using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Strokes;

/// <summary>The characters of a word being practised, and the one that is shown.</summary>
public sealed class WordCalligraphyDataContainer : Component
{
    [Authored] JapaneseCharacterDataContainer _visibleCharacterData = null!;

    readonly ObservableList<JapaneseCharacter> _japaneseCharacters = new();
    readonly ObservableValue<int> _index = new();

    public ObservableList<JapaneseCharacter> JapaneseCharacters => _japaneseCharacters;
    public ReadOnlyValue<int> Index => _index;

    public void SetCharacters(IReadOnlyList<JapaneseCharacter>? characters, int startIndex)
    {
        _japaneseCharacters.Clear();
        foreach (var character in characters ?? []) _japaneseCharacters.Add(character);
        _index.SetValue(startIndex);
        Refresh();
    }

    public void GoToNextCharacter() => IncrementIndex(1);

    public void GoToPreviousCharacter() => IncrementIndex(-1);

    public void IncrementIndex(int inc)
    {
        _index.SetValue(GetIndex(_index.Value, inc));
        Refresh();
    }

    /// <summary>After the last comes the first, before the first the last.</summary>
    public int GetIndex(int current, int inc)
    {
        var index = current + inc;
        if (index < 0) return _japaneseCharacters.Count - 1;
        return index >= _japaneseCharacters.Count ? 0 : index;
    }

    public JapaneseCharacter GetCharacter(int inc) => _japaneseCharacters[GetIndex(_index.Value, inc)];

    /// <summary>Views draw again even when the same character comes twice.</summary>
    void Refresh()
    {
        if (_japaneseCharacters.Count == 0) _visibleCharacterData.SetValue(null);
        else _visibleCharacterData.SetValue(_japaneseCharacters[_index.Value], forceNotify: true);
    }
}

public sealed class WordCalligraphyDataSetterFromVariable : Component
{
    [Authored] CalligraphyCharactersReactiveVariable _variable = null!;

    protected override void OnStart()
    {
        var container = Get<WordCalligraphyDataContainer>()!;
        _variable.Property.Subscribe(x => container.SetCharacters(x?.Characters, x?.Index ?? 0)).AddTo(this);
    }
}
