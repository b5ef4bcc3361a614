using System.Globalization;
using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Localization;

/// <summary>The table of the game's texts.</summary>
public sealed class LocalizationData : CSVLocalizedDictionaryData
{
    public const string TranslationHeaderKey = "Translation";
    public const string AudioIndexHeaderKey = "AudioIndex";

    protected override object GenerateDictionaryEntry(string key, string row)
    {
        var cells = SplitContent(row);
        var audioIndex = GetIntContent(AudioIndexHeaderKey, cells);
        return new LocalizedEntry(key, GetLocalizedContent(TranslationHeaderKey, cells), audioIndex == int.MaxValue ? 0 : audioIndex);
    }
}

/// <summary>A text in the language in which its table was last built.</summary>
/// <param name="audioIndex">The number of the spoken version; 0 for none.</param>
public sealed class LocalizedEntry(string key, string content, int audioIndex) : IGameText, IAudioFromResource, IDisposable
{
    LoadableAudioService? audioService;

    public string GetText() => content;

    public string Key => key;

    public bool HasAudio() => audioIndex != 0;

    public void PlayAudio(AudioSource audioSource)
    {
        if (HasAudio()) (audioService ??= new LoadableAudioService(AudioFileAddress)).PlayAudio(audioSource);
    }

    public bool IsAudioBeingPlayed() => audioService?.IsPlaying() ?? false;

    public void Dispose() => audioService?.Dispose();

    public string AudioFolder => "Audio/Localized";

    public string? AudioFileName => HasAudio() ? audioIndex.ToString(CultureInfo.InvariantCulture) : null;

    public string AudioFileAddress => $"{AudioFolder}/{AudioFileName}";
}
