namespace Zentoria.Japanese.KanaConversion;

/// <summary>A text that knows its hiragana.</summary>
public sealed class Kana(string kana)
{
    readonly string _kana = kana;
    readonly KanaTools _tools = new();

    public string ToHiragana() => _tools.ToHiragana(_kana);
}
