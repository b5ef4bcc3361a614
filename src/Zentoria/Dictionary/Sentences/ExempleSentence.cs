using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Audio;
using Zentoria.Interface.Localization;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Sentences;

/// <summary>A sentence that shows how a word is used. It is taken apart when somebody wants to know more than its meaning.</summary>
public sealed class ExempleSentence : IGameText, IAudioFromResource, IDisposable
{
    public const string UnlockedByDefault = "default";

    const char replaces = '/';

    JapaneseSentence? sentence;
    HashSet<string>? allDictionaryEntryKeys;
    LoadableAudioService? audioService;

    public required string Key { get; init; }
    public required int DisplayOrder { get; init; }
    public required string BaseMeaning { get; init; }
    public required string AnnotatedSentence { get; init; }
    /// <summary>The lesson after which it is shown, or <see cref="UnlockedByDefault"/>: together with its main word.</summary>
    public required string Unlock { get; init; }
    public required string MainWordKey { get; init; }
    public required PolitnessLevel Politness { get; init; }
    public required bool IsContracted { get; init; }
    /// <summary>Words that others could replace: は/を where は stands and を would be right, too.</summary>
    public required IReadOnlySet<string> Replaceable { get; init; }
    /// <summary>Words that mean something else here than what is taught: 送る in 駅まで送ります.</summary>
    public required IReadOnlySet<string> WordsInOtherSense { get; init; }
    public required FuriganaSaveDataHolder FuriganaSaveData { get; init; }

    public JapaneseSentence Sentence => sentence ??= new JapaneseSentence(AnnotatedSentence);
    /// <summary>Every word in it.</summary>
    public IReadOnlySet<string> AllDictionaryEntryKeys => allDictionaryEntryKeys ??= Sentence.ExtractDictionaryEntryKeys(includeFixedBlocked: true);
    public bool IsUnlockedByDefault => Unlock == UnlockedByDefault;
    public string? MeaningSuffix => Politness.ShowInSentences ? Politness.GetName() : null;

    public string Meaning
    {
        get
        {
            var suffix = IsContracted
                ? MeaningSuffix is { } politness ? $"{politness}, {new LocalizedString("Basic/Contracted")}" : new LocalizedString("Basic/Contracted")
                : MeaningSuffix;
            return string.IsNullOrEmpty(suffix) ? BaseMeaning : $"{BaseMeaning} ({suffix})";
        }
    }

    public string AudioFileName => Key;
    public string AudioFolder => "Assets/Audio/Sentences";
    public string AudioFileAddress => LoadableAssetUtils.GetShortKeyFromPath($"{AudioFolder}/{Key}");

    public bool IsMain(string wordKey) => wordKey == MainWordKey && IsUnlockedByDefault;

    /// <summary>Whoever knows what the word means can tell that it is missing here.</summary>
    public bool CanAsk(DictionaryEntry entry) => !WordsInOtherSense.Contains(entry.Key) && Sentence.Shows(entry);

    public bool CanReplace(string word, string other) => Replaceable.Contains(word + replaces + other);

    /// <summary>Every word that could stand in another's place.</summary>
    public IEnumerable<string> GetReplacements() => Replaceable.Select(static x => x[(x.IndexOf(replaces) + 1)..]);

    public string GetText() => Sentence.ToDisplayString(FuriganaSaveData);

    public bool HasAudio() => true;

    public void PlayAudio(AudioSource audioSource) => (audioService ??= new LoadableAudioService(AudioFileAddress)).PlayAudio(audioSource);

    public bool IsAudioBeingPlayed() => audioService?.IsPlaying() ?? false;

    public void Dispose() => audioService?.Dispose();
}
