using System.Runtime.CompilerServices;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Display;
using Zentoria.Engine.Audio;
using Zentoria.Interface.Features;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Models;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.Furigana;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Words;

/// <summary>
/// A word of the game, in the language in which the dictionary was last built. Verbs are shown in their polite form until the
/// player has learnt of the dictionary form. No two are equal.
/// </summary>
public sealed record DictionaryEntry
    : IJapaneseWordWithMeaning, IPrefectureAndGroup, ILessonTopic, ITestTopic, IImage, IExceptionInKanaPronunciation, IAudioFromResource, IDisposable
{
    public const char DictionaryTag = 'w';
    public const string NoteBraket = "note";
    public const string HaPronunciationKey = "DictionaryEntry/HaIsWa";
    public const string HaInWordPronunciationKey = "DictionaryEntry/HaInWordIsWa";
    public const string HePronunciationKey = "DictionaryEntry/HeIsE";
    public const string WoPronunciationKey = "DictionaryEntry/WoIsO";
    public const string CanAlsoBeWrittenInKanjiKey = "DictionaryEntry/KanjiNote";
    public const string OtherReadingNoteKey = "DictionaryEntry/SecondaryReadingNote";
    public const string ReadingBeforeSomeWordsKey = "DictionaryEntry/ReadingBeforeSomeWords";
    public const string InformalKey = "DictionaryEntry/Informal";

    const string endOfNote = $"[/{NoteBraket}]";
    const string dictionaryFormFeature = "verbDictionaryForm";
    const string desuKey = "K00001", dewaArimasenKey = "K00002", kudasaiKey = "K00203";

    LoadableAudioService? audioService;

    public required string Key { get; init; }
    public required string AudioKey { get; init; }
    public required JapaneseWord DictionaryFormWord { get; init; }
    /// <summary>The elements of a word in several pieces.</summary>
    public JapaneseWord[]? RelatedWords { get; init; }
    public int Prefecture { get; init; }
    public int Group { get; init; }
    public int IndexInGroup { get; init; }
    /// <summary>The meaning as the table has it, with keywords and notes.</summary>
    public required string Definition { get; init; }
    public required string Category { get; init; }
    public WordTagData[] Tags { get; init; } = [];
    public string JLPT { get; init; } = "";
    public bool IsGrammar { get; init; }
    public Sprite? Image { get; init; }
    public bool IsImageAmbiguous { get; init; }
    /// <summary>Words that would be right for the picture as well.</summary>
    public string[] AlsoPicturedKeys { get; init; } = [];
    public string[] KanjiReadings { get; init; } = [];
    public bool IsNotInLesson { get; init; }
    public string ConjugationKey { get; init; } = "";
    public IReadOnlySet<string> SynonymKeys { get; init; } = new HashSet<string>();
    /// <summary>おすし for すし and バイト for アルバイト: right where only the meaning is given, though the game never shows them.</summary>
    public string[] AlsoSaid { get; init; } = [];
    /// <summary>Of both, those that fit few sentences: お茶をおねがいします is お茶をください, but 待っておねがいします is nothing.</summary>
    public IReadOnlySet<string> SeldomFitting { get; init; } = new HashSet<string>();
    public TextFormatter? MeaningFormatter { get; init; }
    public bool IsInformal { get; init; }
    public ConjugableEntry? ConjugableEntry { get; init; }
    public LocalizedString? ShortDefinition { get; init; }
    public string EquivalentWordKey { get; init; } = "";
    /// <summary>All but its writing comes from the equivalent word.</summary>
    public bool IsBasedOnEquivalentWord { get; init; }
    /// <summary>How a word that the game writes in kana looks in kanji.</summary>
    public JapaneseWord? KanjiWord { get; init; }
    public required FuriganaSaveDataHolder FuriganaSaveData { get; init; }

    public JapaneseWord Word => IsVerb && !IsAlreadyConjugated ? ConjugableEntry?.GetConjugatedWord(ShownVerbTag) ?? DictionaryFormWord : DictionaryFormWord;

    public string Reading => Word.Reading;
    public string SecondaryReading => Word.SecondaryReading;
    public string Furigana => Word.Furigana ?? "";
    public string Meaning => GetMeaning(withNotes: false, withKeyWords: false, skipOneLineBefore: true);

    public bool IsMultiElement => RelatedWords is not null;
    public bool IsImageElligibleForTest => Image is not null && !IsImageAmbiguous;
    public bool HasEquivalent => EquivalentWordKey != "";
    public bool IsMeaningSameAsWord => Definition == Word.Word;
    public bool IsAlreadyConjugated => Key is dewaArimasenKey or kudasaiKey;
    public bool IsNoun => Category == DictionaryEntryCategory.Noun;
    public bool IsVerb => Category == DictionaryEntryCategory.Verb;
    public bool IsAdjective => Category == DictionaryEntryCategory.Adjective;
    public bool IsParticle => Category == DictionaryEntryCategory.Particle;
    /// <summary>何 and numbers are read as the next word wants it; of other words either reading will do.</summary>
    public bool IsReadAsNextWordWants => Category is DictionaryEntryCategory.Number or DictionaryEntryCategory.Question;
    /// <summary>もう, ちょっと, でも, よ: a sentence can take one more of them and is still right.</summary>
    public bool FitsAnywhere => Category is DictionaryEntryCategory.Adverb or DictionaryEntryCategory.Conjunction || IsParticle && Word.Word is "よ" or "ね";
    public bool IsLocation => Category is DictionaryEntryCategory.TownName or DictionaryEntryCategory.PrefectureName;
    public bool IsCharacterName => DictionaryEntryCategory.IsJapaneseName(Category);
    public bool IsProperNoun => DictionaryEntryCategory.IsProperNoun(Category);
    public bool HasConjugation => ConjugableEntry is not null;

    public string AudioFileName
    {
        get
        {
            if (IsAdjective) return ConjugationKey + ConjugatedFormTagConstants.GetDictionaryFormAudioTag();
            if (!IsVerb) return AudioKey;
            if (Key == dewaArimasenKey) return ConjugationKey + ConjugatedFormTagConstants.PresentPoliteNegativeAudioTag(isVerb: true);
            return ConjugationKey + (IsDictionaryFormKnown
                ? ConjugatedFormTagConstants.GetDictionaryFormAudioTag()
                : ConjugatedFormTagConstants.GetPresentPoliteAffirmativeAudioTag(isVerb: true, isDesu: Key == desuKey));
        }
    }

    public string AudioFolder => ConjugableEntry?.AudioFolder ?? "Assets/Audio/Words";
    public string AudioFileAddress => LoadableAssetUtils.GetShortKeyFromPath($"{AudioFolder}/{AudioFileName}");

    string IJapaneseWordWithMeaning.Word => Word.Word;

    static string ShownVerbTag => IsDictionaryFormKnown
        ? ConjugatedFormTagConstants.GetDictionaryFormTag()
        : ConjugatedFormTagConstants.GetPresentPoliteAffirmativeTag(isVerb: true);

    static bool IsDictionaryFormKnown => FeaturesUnlockedAccessor.Instance?.IsUnlocked(dictionaryFormFeature) ?? false;

    public static bool IsBonus(string key) => key is ['B', ..];

    public string GetText() => ToDisplayString(FuriganaSaveData.ShouldHaveFurigana(this), withColor: true);

    public string ToDisplayString(bool withFurigana, bool withColor)
    {
        var link = Word.ToDisplayString(withFurigana, isSecondaryFurigana: false).Link($"{DictionaryTag}:{Key}");
        if (!withColor) return link;
        return IsLocation ? link.WithStyle(TextStyle.Town) : IsCharacterName ? link.WithStyle(TextStyle.NPC) : link;
    }

    /// <param name="skipOneLineBefore">An empty line before each note that the game adds.</param>
    public string GetMeaning(bool withNotes, bool withKeyWords, bool skipOneLineBefore)
    {
        var meaning = withKeyWords ? Definition : Definition.WithoutHashTags();
        meaning = withNotes
            ? FuriganaUtils.FormatAllFurigana(WithAdditionalNotes(meaning, skipOneLineBefore ? "<br><br>" : "<br>").WithoutBrakets(NoteBraket), show: true)
            : meaning.Contains('[') ? meaning.WithoutTextInBrakets(NoteBraket) : meaning;
        return MeaningFormatter is null ? meaning : MeaningFormatter.ProcessString(meaning);
    }

    public string[] GetSenses() => Meaning.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    public bool AreEquivalent(DictionaryEntry other) => HasEquivalent && EquivalentWordKey == other.Key;

    public bool HasConjugationForm(UnlockableConjugationForm form) => ConjugableEntry?.HasForm(form.Form) ?? false;

    public bool IsElligibleForTest(int maxPrefecture, int maxGroup) =>
        Prefecture >= -1 && !IsProperNoun && this.IsWithin(maxPrefecture, maxGroup);

    public bool IsHaException() => Word.IsHaException();

    public bool IsHeException() => Word.IsHeException();

    /// <summary>The kana one must know to read it; for a verb also those of its dictionary form.</summary>
    public List<string> GetUniqueKanaList()
    {
        var kana = Reading.GetUniqueKanaInsideString();
        if (!IsVerb || ConjugableEntry?.GetConjugatedWord(ConjugatedFormTagConstants.GetDictionaryFormTag()) is not { } dictionaryForm) return kana;
        return [.. kana.Union(dictionaryForm.Reading.GetUniqueKanaInsideString())];
    }

    public bool HasAudio() => true;

    /// <summary>A verb speaks with another voice clip once its dictionary form is shown.</summary>
    public void PlayAudio(AudioSource audioSource)
    {
        var address = AudioFileAddress;
        if (audioService is not null && audioService.AudioFileAddress != address) Dispose();
        (audioService ??= new LoadableAudioService(address)).PlayAudio(audioSource);
    }

    public bool IsAudioBeingPlayed() => audioService?.IsPlaying() ?? false;

    public void Dispose()
    {
        audioService?.Dispose();
        audioService = null;
    }

    public bool Equals(DictionaryEntry? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => RuntimeHelpers.GetHashCode(this);

    public override string ToString() => Word.Word;

    public static implicit operator string(DictionaryEntry entry) => entry.ToString();

    /// <summary>A note of the table ends like a meaning. Before sentences, it needs a full stop.</summary>
    string WithAdditionalNotes(string meaning, string lineBreak)
    {
        var notes = string.Concat(GetAdditionalNotes().Select(x => lineBreak + x));
        return notes != "" && meaning.EndsWith(endOfNote, StringComparison.Ordinal) && meaning[^(endOfNote.Length + 1)] is not ('.' or '!' or '?' or '…')
            ? $"{meaning}.{notes}"
            : meaning + notes;
    }

    IEnumerable<string> GetAdditionalNotes()
    {
        if (IsHaException()) yield return new LocalizedString(Word.Word.Length == 1 ? HaPronunciationKey : HaInWordPronunciationKey);
        if (IsHeException()) yield return new LocalizedString(HePronunciationKey);
        if (Word.Word == "を") yield return new LocalizedString(WoPronunciationKey);
        if (IsInformal) yield return new LocalizedString(InformalKey);
        if (KanjiWord is not null)
            yield return new LocalizedString(CanAlsoBeWrittenInKanjiKey).WithParameters(
                [("#WORD", Word.Word),
                    ("#KANJI", InShownForm(KanjiWord).ToDisplayString(FuriganaSaveData.ShouldHaveFurigana(this), isSecondaryFurigana: false))]);
        if (SecondaryReading != "")
            yield return new LocalizedString(IsReadAsNextWordWants ? ReadingBeforeSomeWordsKey : OtherReadingNoteKey).WithParameters(
                [("#WORD", Word.Word), ("#READING2", SecondaryReading)]);
    }

    /// <summary>The table has verbs in their dictionary form; beside ねます stands 寝ます.</summary>
    JapaneseWord InShownForm(JapaneseWord kanji)
    {
        var (known, shown) = (DictionaryFormWord.Word, Word.Word);
        var stem = known.AsSpan().CommonPrefixLength(shown);
        return stem == 0 || stem == known.Length ? kanji : new JapaneseWord(Changed(kanji.Word), Changed(kanji.Furigana!), null);

        string Changed(string text) => text[..^(known.Length - stem)] + shown[stem..];
    }
}
