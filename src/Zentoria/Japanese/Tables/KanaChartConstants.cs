using Zentoria.Japanese.KanaConversion;

namespace Zentoria.Japanese.Tables;

/// <summary>The kana charts as grids: a row for each consonant, a column for each vowel, "" where there is no kana.</summary>
public static class KanaChartConstants
{
    const int columns = 5;

    public static readonly string[,] HiraganaChart = Grid("""
        あ い う え お
        か き く け こ
        さ し す せ そ
        た ち つ て と
        な に ぬ ね の
        は ひ ふ へ ほ
        ま み む め も
        や -  ゆ -  よ
        ら り る れ ろ
        わ を ん -  -
        -  -  -  -  -
        が ぎ ぐ げ ご
        ざ じ ず ぜ ぞ
        だ ぢ づ で ど
        ば び ぶ べ ぼ
        ぱ ぴ ぷ ぺ ぽ
        -  -  -  -  -
        きゃ - きゅ - きょ
        ぎゃ - ぎゅ - ぎょ
        しゃ - しゅ - しょ
        じゃ - じゅ - じょ
        ちゃ - ちゅ - ちょ
        ぢゃ - ぢゅ - ぢょ
        にゃ - にゅ - にょ
        ひゃ - ひゅ - ひょ
        びゃ - びゅ - びょ
        ぴゃ - ぴゅ - ぴょ
        みゃ - みゅ - みょ
        りゃ - りゅ - りょ
        """);

    public static readonly string[,] KataKanaChart = ToKatakana(HiraganaChart);

    static string[,] Grid(string text)
    {
        var cells = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        var grid = new string[cells.Length / columns, columns];
        for (var i = 0; i < cells.Length; i++) grid[i / columns, i % columns] = cells[i] == "-" ? "" : cells[i];
        return grid;
    }

    static string[,] ToKatakana(string[,] chart)
    {
        var grid = new string[chart.GetLength(0), columns];
        for (var row = 0; row < grid.GetLength(0); row++)
            for (var column = 0; column < columns; column++)
                grid[row, column] = KanaTools.HiraganaToKatakana(chart[row, column]);
        return grid;
    }
}
