using Zentoria.Japanese.Furigana;
using Zentoria.Japanese.KanaConversion;

namespace Zentoria.Japanese.Model;

/// <summary>A word as written, with its furigana and the readings these give.</summary>
public class JapaneseWord(string word, string? furigana, string? furigana2) : IExceptionInKanaPronunciation, IReading
{
    string? reading;
    string? secondaryReading;
    string romanji = "";
    string? sound;
    string? soundWithoutLength;

    public virtual string Reading => reading ??= FuriganaUtils.GetReading(Word, Furigana);
    public virtual string SecondaryReading => secondaryReading ??= string.IsNullOrEmpty(Furigana2) ? "" : FuriganaUtils.GetReading(Word, Furigana2);
    public string? Furigana { get; } = furigana;
    public string? Furigana2 { get; } = furigana2;
    public string Word { get; } = word;

    public string Romanji => romanji != "" ? romanji : romanji = Reading.GetRomanji();

    /// <summary>Whoever looks for a word may spell it in many ways.</summary>
    public string Sound => sound ??= KanaSound.Of(Reading);
    public string SoundWithoutLength => soundWithoutLength ??= KanaSound.WithoutLength(Sound);

    public bool IsReadingSameAsWord => Reading == Word;
    public bool HasKanji => !IsReadingSameAsWord;
    public bool IsSingleKanjiWord => Word.Length == 1 && HasKanji;
    public bool IsFullKanjiWord => Word.AsSpan().IndexOfAny(Reading) < 0;
    public bool IsKatakanaWord => Word is [var first, ..] && first.IsKatakana();

    public string ToDisplayString(bool showFurigana, bool isSecondaryFurigana)
    {
        if (!showFurigana || string.IsNullOrEmpty(Furigana)) return Word;
        return FuriganaUtils.FormatAllFurigana(isSecondaryFurigana && !string.IsNullOrEmpty(Furigana2) ? Furigana2 : Furigana, true);
    }

    public virtual bool IsHaException() => WordPronunciationExceptions.IsHaException(Word);

    public virtual bool IsHeException() => WordPronunciationExceptions.IsHeException(Word);

    public override string ToString() => Word;

    public static implicit operator string(JapaneseWord word) => word.ToString();
}
