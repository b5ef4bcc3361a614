using System.Text.RegularExpressions;
using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.KanaConversion;

/// <summary>How kana sound, in letters. Only writing tells つづく from つずく, コーヒー from コオヒイ, ありがとう from ありがとお.</summary>
public static partial class KanaSound
{
    static readonly KanaTools tools = new();

    public static string Of(string kana)
    {
        if (WordPronunciationExceptions.IsHaException(kana)) kana = kana.Replace('は', 'わ');
        // がっk, still being typed, begins がっこう but not がけ.
        kana = UnfinishedDoubling().Replace(kana, static x => new string(x.Value[^1], x.Length));
        return LongSign().Replace(tools.HiraganaToRomaji(kana), "$1$1")
            .Replace("du", "zu").Replace("di", "ji").Replace("wo", "o").Replace("ou", "oo").Replace("ei", "ee").Replace("'", "");
    }

    /// <summary>As signs and phrase books write it: dozo and byoin, but sensei.</summary>
    public static string WithoutLength(string sound) => LongVowel().Replace(sound, "$1");

    [GeneratedRegex("[っッ]+[a-z]")]
    private static partial Regex UnfinishedDoubling();

    [GeneratedRegex("([aiueo])[ー-]")]
    private static partial Regex LongSign();

    [GeneratedRegex(@"([aiuo])\1+")]
    private static partial Regex LongVowel();
}
