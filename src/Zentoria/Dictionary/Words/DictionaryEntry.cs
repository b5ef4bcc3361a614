using Zentoria.Engine.Audio;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.Furigana;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Dictionary.Words;

/// <summary>A word of the game.</summary>
public sealed class DictionaryEntry(string key, string word, string furigana, string meaning) : IJapaneseWordWithMeaning, IAudioFromResource, IDisposable
{
    LoadableAudioService? audioService;

    public string Key => key;
    public string Word => word;
    public string Furigana => furigana;
    public string Meaning => meaning;
    public string Reading => FuriganaUtils.GetReading(word, furigana);
    public string SecondaryReading => "";

    public string ToDisplayString(bool withFurigana, bool withColor) =>
        (withFurigana && furigana != "" ? FuriganaUtils.FormatAllFurigana(furigana, true) : word).Link($"w:{key}");

    public string GetText() => ToDisplayString(true, true);

    public bool HasAudio() => true;

    public void PlayAudio(AudioSource audioSource) => (audioService ??= new LoadableAudioService($"Audio/Words/{key}")).PlayAudio(audioSource);

    public bool IsAudioBeingPlayed() => audioService?.IsPlaying() ?? false;

    public void Dispose() => audioService?.Dispose();

    public override string ToString() => word;
}
