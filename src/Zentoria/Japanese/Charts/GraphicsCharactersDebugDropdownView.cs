/*
 * Fills a drop-down with the characters of one script and passes the chosen one to the
 * JapaneseCharacterDataContainer above it. A toggle per script calls ResetOptions, which swaps the
 * list and stores the mode; OnValueChanged then reads that mode, so it has to run second. Mode and
 * index are kept in two options, from which OnStart restores the view.
 */
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Strokes;
using Zentoria.Japanese.Tables;
using Zentoria.Toolkit.Options;

namespace Zentoria.Japanese.Charts;

/// <summary>Lets a developer look through the strokes of every kana and every taught kanji.</summary>
public sealed class GraphicsCharactersDebugDropdownView : Component
{
    const string modePrefKey = "kanjiCalligraphyMode";
    const string characterKey = "calligraphyCharacter";
    /// <summary>
    /// An index from zero, so the eleventh entry. One stored index serves all three modes.
    /// </summary>
    const int firstCharacter = 10;

    public enum Mode { Hiragana, Katakana, Kanji }

    [Authored] GraphicsKanjiData _dictionary = null!;
    [Authored] Toggle _hiraganaToggle = null!;
    [Authored] Toggle _katakanaToggle = null!;
    [Authored] Toggle _kanjiToggle = null!;

    IntOption characterIndexOption = null!;
    IntOption modeOption = null!;
    DropDown dropdown = null!;
    JapaneseCharacterDataContainer characterData = null!;

    protected override void OnCreated()
    {
        characterIndexOption = new IntOption(characterKey, firstCharacter);
        modeOption = new IntOption(modePrefKey, (int)Mode.Kanji);
        dropdown = Get<DropDown>()!;
        characterData = GetInParents<JapaneseCharacterDataContainer>()!;
        Follow(_hiraganaToggle, Mode.Hiragana);
        Follow(_katakanaToggle, Mode.Katakana);
        Follow(_kanjiToggle, Mode.Kanji);
    }

    protected override void OnStart()
    {
        var index = characterIndexOption.Value;
        ResetOptions((Mode)modeOption.Value);
        dropdown.Value = index;
        OnValueChanged(dropdown.Value);
        // Subscribed last, so that restoring the list and index above does not reach
        // OnValueChanged; the direct call shows the character once.
        dropdown.Changed.Subscribe(OnValueChanged).AddTo(this);
    }

    void Follow(Toggle toggle, Mode mode)
    {
        // Set before subscribing, so restoring the stored mode does not rebuild the list through
        // this handler.
        toggle.IsOn = modeOption.Value == (int)mode;
        toggle.Changed.Where(static x => x).Subscribe(_ =>
        {
            ResetOptions(mode);
            // Called directly, as the index may stay the same while the character behind it
            // changes.
            OnValueChanged(dropdown.Value);
        }).AddTo(this);
    }

    void ResetOptions(Mode mode)
    {
        dropdown.SetOptions(GetKeys(mode));
        modeOption.Value = (int)mode;
    }

    /// <summary>
    /// Empty chart cells are dropped, so an index counts filled cells only: of "a", "", "b", the
    /// last has index 1.
    /// </summary>
    IEnumerable<string> GetKeys(Mode mode) => mode switch
    {
        Mode.Hiragana => KanaChartConstants.HiraganaChart.Cast<string>().Where(static x => x != ""),
        Mode.Katakana => KanaChartConstants.KataKanaChart.Cast<string>().Where(static x => x != ""),
        _ => _dictionary.GetAllowedCharacters()
    };

    void OnValueChanged(int value)
    {
        // With 46 options, 0 to 45 pass; -1 or 46 changes neither the character nor the stored
        // index.
        if (value < 0 || value >= dropdown.Options.Count) return;
        var text = dropdown.Options[value];
        characterData.SetValue(modeOption.Value == (int)Mode.Kanji ? new Kanji(text) : new Kana(text));
        characterIndexOption.Value = value;
    }
}
