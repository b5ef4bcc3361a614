using SkiaSharp;
using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Charts;

/// <summary>Hiragana flow like water, katakana are cut from gold leaf.</summary>
public static class ScriptColors
{
    public static readonly SKColor Hiragana = new(0x27, 0x69, 0x8C);
    public static readonly SKColor Katakana = new(0x86, 0x5B, 0x09);

    public static SKColor GetScriptColor(this Kana kana) => kana.IsHiragana ? Hiragana : Katakana;
}
