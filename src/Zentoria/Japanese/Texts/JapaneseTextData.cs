using Zentoria.Dictionary.Sentences;
using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Japanese.Texts;

/// <summary>The table of the fixed Japanese texts.</summary>
public sealed class JapaneseTextData : CSVDictionaryData
{
    public const string ContentKey = "Content";
    public const string IndexKey = "Index";

    protected override object GenerateDictionaryEntry(string key, string row)
    {
        var cells = SplitContent(row);
        return new JapaneseTextEntry(key, GetStringContent(ContentKey, cells), GetIntContent(IndexKey, cells));
    }
}

/// <param name="audioIndex">The number of its voice line; 0 for none.</param>
public sealed class JapaneseTextEntry(string key, string text, int audioIndex) : IGameText, IDisposable
{
    LoadableAudioService? audioService;

    public string Key => key;

    public string GetText() => new JapaneseSentence(text).ToDisplayString();

    public bool HasAudio() => audioIndex != 0;

    public void PlayAudio(AudioSource audioSource)
    {
        if (HasAudio()) (audioService ??= new LoadableAudioService($"Audio/JapaneseTexts/{audioIndex}")).PlayAudio(audioSource);
    }

    public void Dispose() => audioService?.Dispose();
}
