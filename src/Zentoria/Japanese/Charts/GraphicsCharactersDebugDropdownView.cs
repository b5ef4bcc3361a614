using Zentoria.Engine.Canvas.Controls;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Strokes;
using Zentoria.Japanese.Tables;
using Zentoria.Toolkit.Options;

namespace Zentoria.Japanese.Charts;

/// <summary>Lets a developer look through the strokes of every kana and every taught kanji.</summary>
public sealed class GraphicsCharactersDebugDropdownView : Component
{
    const string ModePrefKey = "kanjiCalligraphyMode";
    const string CharacterKey = "calligraphyCharacter";
    const int FirstCharacter = 10;

    public enum Mode { Hiragana, Katakana, Kanji }

    [Authored] GraphicsKanjiData _dictionary = null!;
    [Authored] Toggle _hiraganaToggle = null!;
    [Authored] Toggle _katakanaToggle = null!;
    [Authored] Toggle _kanjiToggle = null!;

    IntOption _characterIndexOption = null!;
    IntOption _modeOption = null!;
    DropDown _dropdown = null!;
    JapaneseCharacterDataContainer _characterData = null!;

    protected override void OnCreated()
    {
        _characterIndexOption = new IntOption(CharacterKey, FirstCharacter);
        _modeOption = new IntOption(ModePrefKey, (int)Mode.Kanji);
        _dropdown = Get<DropDown>()!;
        _characterData = GetInParents<JapaneseCharacterDataContainer>()!;
        Follow(_hiraganaToggle, Mode.Hiragana);
        Follow(_katakanaToggle, Mode.Katakana);
        Follow(_kanjiToggle, Mode.Kanji);
    }

    protected override void OnStart()
    {
        var index = _characterIndexOption.Value;
        ResetOptions((Mode)_modeOption.Value);
        _dropdown.Value = index;
        OnValueChanged(_dropdown.Value);
        _dropdown.Changed.Subscribe(OnValueChanged).AddTo(this);
    }

    void Follow(Toggle toggle, Mode mode)
    {
        toggle.IsOn = _modeOption.Value == (int)mode;
        toggle.Changed.Where(static x => x).Subscribe(_ =>
        {
            ResetOptions(mode);
            OnValueChanged(_dropdown.Value);
        }).AddTo(this);
    }

    void ResetOptions(Mode mode)
    {
        _dropdown.SetOptions(GetKeys(mode));
        _modeOption.Value = (int)mode;
    }

    IEnumerable<string> GetKeys(Mode mode) => mode switch
    {
        Mode.Hiragana => KanaChartConstants.HiraganaChart.Cast<string>().Where(static x => x != ""),
        Mode.Katakana => KanaChartConstants.KataKanaChart.Cast<string>().Where(static x => x != ""),
        _ => _dictionary.GetAllowedCharacters()
    };

    void OnValueChanged(int value)
    {
        if (value < 0 || value >= _dropdown.Options.Count) return;
        var text = _dropdown.Options[value];
        _characterData.SetValue(_modeOption.Value == (int)Mode.Kanji ? new Kanji(text) : new Kana(text));
        _characterIndexOption.Value = value;
    }
}
