using System.Globalization;
using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Sentences;
using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Texts;

/// <summary>The table of the fixed Japanese texts.</summary>
public sealed class JapaneseTextData : CSVDictionaryData
{
    public const string ContentKey = "Content";
    public const string IndexKey = "Index";

    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    protected override object GenerateDictionaryEntry(string key, string row)
    {
        var cells = SplitContent(row);
        return new JapaneseTextEntry(key, GetStringContent(ContentKey, cells), GetIntContent(IndexKey, cells), _furiganaSaveData);
    }
}

/// <param name="key">That of a line of a talk, such as <c>takamatsu/talk/shoes/1</c>, is also where its voice is found.</param>
/// <param name="audioIndex">The number of its voice line; 0 for none.</param>
public sealed class JapaneseTextEntry(string key, string text, int audioIndex, FuriganaSaveDataHolder furiganaSaveData) : IGameText, IAnnotatedText,
    IAudioFromResource, IDisposable
{
    JapaneseSentence? sentenceByBlock;
    LoadableAudioService? audioService;

    public string Key => key;
    public string Text => text;
    public string AnnotatedText => text;
    public int AudioIndex => audioIndex;
    public string? AudioFileName => IsTalk ? key : audioIndex == 0 ? null : audioIndex.ToString(CultureInfo.InvariantCulture);
    public string AudioFolder => IsTalk ? "Assets/Audio/Talks" : "Assets/Audio/JapaneseTexts";
    public string AudioFileAddress => LoadableAssetUtils.GetShortKeyFromPath($"{AudioFolder}/{AudioFileName}");

    bool IsTalk => key.Contains('/');

    public string GetText() => GetJapaneseSentence().ToDisplayString(furiganaSaveData);

    public JapaneseSentence GetJapaneseSentence() => sentenceByBlock ??= new JapaneseSentence(text);

    public bool HasAudio() => AudioFileName is not null;

    public void PlayAudio(AudioSource audioSource)
    {
        if (HasAudio()) (audioService ??= new LoadableAudioService(AudioFileAddress)).PlayAudio(audioSource);
    }

    public bool IsAudioBeingPlayed() => audioService?.IsPlaying() ?? false;

    public void Dispose() => audioService?.Dispose();
}
