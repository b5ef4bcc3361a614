namespace Zentoria.Japanese.KanaConversion;

/// <summary>A text that knows its hiragana.</summary>
public sealed class Kana(string kana)
{
    readonly string kana = kana;
    readonly KanaTools tools = new();

    public string ToHiragana() => tools.ToHiragana(this.kana);
}
