using Zentoria.Dictionary.Words;

namespace Zentoria.Exams.Statements;

/// <summary>The texts that tell the player what to do.</summary>
public static class TestDescriptions
{
    public const string WordFromImage = "Test/Description/WordFromImage";
    public const string SelectWord = "Test/Description/SelectWord";
    public const string SelectHiraganaReading = "Test/Description/SelectHiraganaReading";
    public const string SelectKatakanaReading = "Test/Description/SelectKatakanaReading";
    public const string Particle = "Test/Description/Particle";
    public const string SentenceOrder = "Test/Description/SentenceOrder";
    public const string WriteHiraganaWordReadingFromContext = "Test/Description/WriteHiraganaWordReadingFromContext";
    public const string WriteKatakanaWordReadingFromContext = "Test/Description/WriteKatakanaWordReadingFromContext";
    public const string WriteHiragana = "Exercice/WordReading/Hiragana/Description";
    public const string WriteKatakana = "Exercice/WordReading/Katakana/Description";
    public const string Conjugation = "Exercice/Conjugation/Description";

    public static string GetWriteWordReadingKey(DictionaryEntry entry) => entry.Word.IsKatakanaWord ? WriteKatakana : WriteHiragana;

    public static string GetWriteMissingWordReadingKey(DictionaryEntry entry) =>
        entry.Word.IsKatakanaWord ? WriteKatakanaWordReadingFromContext : WriteHiraganaWordReadingFromContext;

    public static string ChooseMissingWordReadingKey(DictionaryEntry entry) => entry.Word.IsKatakanaWord ? SelectKatakanaReading : SelectHiraganaReading;
}
