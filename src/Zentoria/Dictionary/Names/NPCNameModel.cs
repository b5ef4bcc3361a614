using Zentoria.Dictionary.Display;
using Zentoria.Engine.Audio;
using Zentoria.Interface.Localization;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.Furigana;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Dictionary.Names;

/// <summary>The name of a character, which is a word like any other: read, clicked and spoken.</summary>
public sealed record NPCNameModel(string Key, string Word, string Furigana) : IJapaneseWordWithMeaning, IAudioFromResource, IDisposable
{
    LoadableAudioService? audioService;

    internal FuriganaSaveDataHolder? FuriganaSaveData { get; init; }

    /// <summary>How the other texts spell it, where that is not how the kana are written.</summary>
    internal string Spelling { get; init; } = "";

    public string Meaning => new LocalizedString("Basic/Name");

    public string AudioFileName => Key;

    public string AudioFolder => "Assets/Audio/NPCs";

    public string AudioFileAddress => $"Audio/NPCs/{Key}";

    public string Reading => FuriganaUtils.GetReading(Word, Furigana);

    public string SecondaryReading => "";

    /// <summary>In Latin letters, in the order of the plate: Nagai Kazuo.</summary>
    public string GetLatinName() => Spelling != "" ? Spelling
        : string.Join(' ', FuriganaUtils.SplitIntoReadings(Furigana != "" ? Furigana : Word).Select(static x => x.Reading.GetRomanji().Capitalised()));

    public string ToDisplayString(bool withFurigana, bool withColor)
    {
        var link = (withFurigana && Furigana != "" ? FuriganaUtils.FormatAllFurigana(Furigana, true) : Word).Link($"n:{Key}");
        return withColor ? link.WithStyle(TextStyle.NPC) : link;
    }

    public string GetText() => ToDisplayString(FuriganaSaveData?.ShouldHaveFurigana(this) ?? true, false);

    public string GetDisplayText() => GetText();

    public bool HasAudio() => true;

    public void PlayAudio(AudioSource audioSource) => (audioService ??= new LoadableAudioService(AudioFileAddress)).PlayAudio(audioSource);

    public bool IsAudioBeingPlayed() => audioService?.IsPlaying() ?? false;

    public void Dispose() => audioService?.Dispose();

    public bool Equals(NPCNameModel? other) => other is not null && (Key, Word, Furigana) == (other.Key, other.Word, other.Furigana);

    public override int GetHashCode() => Key.GetHashCode(StringComparison.Ordinal);
}
