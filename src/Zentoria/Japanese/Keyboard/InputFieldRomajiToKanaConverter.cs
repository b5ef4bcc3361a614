using Zentoria.Engine.Canvas.Controls;
using Zentoria.Japanese.KanaConversion;
using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Keyboard;

/// <summary>Turns romaji typed into a text field into kana, at every key.</summary>
public sealed class InputFieldRomajiToKanaConverter : Component
{
    public enum Mode { None, Hiragana, Katakana }

    readonly KanaWriter writer = new();

    [Authored] Mode _mode = Mode.Hiragana;

    InputField inputField = null!;

    protected override void OnCreated() => inputField = GetInParents<InputField>()!;

    protected override void OnEnabled() => inputField.Changed.Subscribe(Convert).AddToEnabled(this);

    public void SetMode(Mode mode) => _mode = mode;

    public void ResetInput() => inputField.Value = "";

    public string ConvertInput(string text)
    {
        if (_mode == Mode.None) return text;
        if (!text.All(CanBeKana)) text = string.Concat(text.Where(CanBeKana));
        return text.IsKana() ? text : writer.Write(text, _mode == Mode.Katakana);
    }

    /// <summary>Letters, and the signs that help to spell. Digits choose an answer elsewhere and are easily typed here, too.</summary>
    static bool CanBeKana(char c) => char.IsLetter(c) || "-'’´^".Contains(c);

    void Convert(string text)
    {
        var kana = ConvertInput(text);
        if (kana == text) return;
        var behindCaret = text.Length - inputField.CaretPosition;
        inputField.Value = kana;
        inputField.CaretPosition = kana.Length - behindCaret;
    }
}
