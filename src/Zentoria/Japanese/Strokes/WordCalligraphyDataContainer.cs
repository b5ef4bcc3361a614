using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Strokes;

/// <summary>The characters of a word being practised, and the one that is shown.</summary>
public sealed class WordCalligraphyDataContainer : Component
{
    [Authored] JapaneseCharacterDataContainer _visibleCharacterData = null!;

    readonly ObservableList<JapaneseCharacter> japaneseCharacters = new();
    readonly ObservableValue<int> index = new();

    public ObservableList<JapaneseCharacter> JapaneseCharacters => japaneseCharacters;
    public ReadOnlyValue<int> Index => index;

    public void SetCharacters(IReadOnlyList<JapaneseCharacter>? characters, int startIndex)
    {
        japaneseCharacters.Clear();
        foreach (var character in characters ?? []) japaneseCharacters.Add(character);
        index.SetValue(startIndex);
        Refresh();
    }

    public void GoToNextCharacter() => IncrementIndex(1);

    public void GoToPreviousCharacter() => IncrementIndex(-1);

    public void IncrementIndex(int inc)
    {
        index.SetValue(GetIndex(index.Value, inc));
        Refresh();
    }

    /// <summary>After the last comes the first, before the first the last.</summary>
    public int GetIndex(int current, int inc)
    {
        var index = current + inc;
        if (index < 0) return japaneseCharacters.Count - 1;
        return index >= japaneseCharacters.Count ? 0 : index;
    }

    public JapaneseCharacter GetCharacter(int inc) => japaneseCharacters[GetIndex(index.Value, inc)];

    /// <summary>Views draw again even when the same character comes twice.</summary>
    void Refresh()
    {
        if (japaneseCharacters.Count == 0) _visibleCharacterData.SetValue(null);
        else _visibleCharacterData.SetValue(japaneseCharacters[index.Value], forceNotify: true);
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
