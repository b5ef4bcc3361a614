using System.Text.RegularExpressions;
using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Audio;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Models;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Dictionary.Conjugations;

/// <summary>One form of a word, and a word in its own right. Its key is that of the word and the tag of the form.</summary>
public sealed partial class ConjugatedEntry(JapaneseWord form, FuriganaSaveDataHolder furiganaSaveData)
    : JapaneseWord(form.Word, form.Furigana, null), IJapaneseWordWithMeaning, IImage, IAudioFromResource, IDisposable
{
    LoadableAudioService? audioService;

    public required string Key { get; init; }
    public required string AudioKey { get; init; }
    public JapaneseWord? DictionaryForm { get; init; }
    public required JapaneseWord DictionaryWord { get; init; }
    /// <summary>The meaning of the dictionary word.</summary>
    public required string Definition { get; init; }
    public required string WordDictionaryKey { get; init; }
    public required ConjugationFormData Form { get; init; }
    public required ConjugableEntryType Type { get; init; }
    public ConjugableEntryCategory? Category { get; init; }
    public Sprite? Image { get; init; }

    /// <summary>ひらきます for 開きます, as 開く is ひらく besides あく.</summary>
    public override string SecondaryReading
    {
        get
        {
            var (usual, other) = (DictionaryWord.Reading, DictionaryWord.SecondaryReading);
            if (other == "") return "";
            var ending = usual.Reverse().Zip(other.Reverse()).TakeWhile(static x => x.First == x.Second).Count();
            if (!Reading.StartsWith(usual[..^ending], StringComparison.Ordinal)) return "";
            var rest = Reading[(usual.Length - ending)..];
            // 行く is ゆく as well, but 行った is いった alone.
            return usual.EndsWith('く') && rest.StartsWith('っ') ? "" : other[..^ending] + rest;
        }
    }

    public string Meaning => $"{Sense}<br>{Form.FullTextOf(Type).WithStyle(TextStyle.Conjugation)}";
    public char DictionaryTag => Type.DictionaryTag;
    public bool IsSameAsDictionaryForm => Word == DictionaryForm?.Word;
    public string AudioFolder => Type.AudioFolder;
    public string AudioFileName => AudioKey;
    public string AudioFileAddress => LoadableAssetUtils.GetShortKeyFromPath($"{AudioFolder}/{AudioKey}");

    string IJapaneseWordWithMeaning.Furigana => Furigana ?? "";

    /// <summary>
    /// “not to see, not to look at” for 見ない, but “not: all right, no problem” for an adjective, which may be anything elsewhere: 好き is “to like”.
    /// </summary>
    string Sense => (Form.IsNegative, Type.Key) switch
    {
        (true, DictionaryEntryCategory.Verb) => DenyEach(),
        (true, "iAdj" or "naAdj") => Definition.StartsWith("to ", StringComparison.Ordinal) ? DenyEach() : Deny("MeaningOfAdjective", Definition),
        (true, "desu") => new LocalizedString("FormGroup/Negative/MeaningOfDesu"),
        _ => Definition,
    };

    string DenyEach() => string.Concat(BetweenSenses().Split(Definition).Select(static (x, i) => i % 2 == 0 ? Deny("Meaning", x) : x));

    static string Deny(string text, string meaning) => new LocalizedString("FormGroup/Negative/" + text).WithParameters([("#MEANING", meaning)]);

    public static string GenerateEntryKey(string conjugationKey, ConjugationFormData form) => conjugationKey + form.Tag;

    public static string GenerateEntryAudioKey(string conjugationKey, ConjugationFormData form) => conjugationKey + form.AudioTag;

    /// <summary>Forms have no colour of their own.</summary>
    public new string ToDisplayString(bool withFurigana, bool withColor) =>
        base.ToDisplayString(withFurigana, isSecondaryFurigana: false).Link($"{DictionaryTag}:{Key}");

    public string GetText() => ToDisplayString(furiganaSaveData.ShouldHaveFurigana(this), withColor: false);

    public bool HasAudio() => true;

    public void PlayAudio(AudioSource audioSource) => (audioService ??= new LoadableAudioService(AudioFileAddress)).PlayAudio(audioSource);

    public bool IsAudioBeingPlayed() => audioService?.IsPlaying() ?? false;

    public void Dispose() => audioService?.Dispose();

    /// <summary>A comma or a semicolon, but not within brackets.</summary>
    [GeneratedRegex(@"(,\s|\s?;\s)(?![^(]*\))")]
    private static partial Regex BetweenSenses();
}
