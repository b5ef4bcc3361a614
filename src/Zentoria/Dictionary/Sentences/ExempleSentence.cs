using Zentoria.Engine.Audio;
using Zentoria.Interface.Localization;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Sentences;

/// <summary>A sentence that shows how a word is used.</summary>
public sealed class ExempleSentence(string key, string sentence, string meaning) : IGameText, IDisposable
{
    LoadableAudioService? audioService;

    public string Key => key;
    public string Meaning => meaning;

    public string GetText() => new JapaneseSentence(sentence).ToDisplayString();

    public bool HasAudio() => true;

    public void PlayAudio(AudioSource audioSource) => (audioService ??= new LoadableAudioService($"Audio/Sentences/{key}")).PlayAudio(audioSource);

    public void Dispose() => audioService?.Dispose();
}

public sealed class ExempleSentencesData : CSVLocalizedDictionaryData
{
    protected override object GenerateDictionaryEntry(string key, string row)
    {
        var cells = SplitContent(row);
        return new ExempleSentence(key, GetStringContent("sentence", cells), GetLocalizedContent("meaning", cells));
    }
}

public sealed class ExempleSentencesDictionary : GameTextDictionaryVariable
{
    public ExempleSentence? Get(string sentenceKey) => Get<ExempleSentence>(sentenceKey);
}
