using Zentoria.Engine.Audio;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.Furigana;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Conjugations;

/// <summary>One form of a verb or adjective. Its key is that of the word and the tag of the form.</summary>
public sealed class ConjugatedEntry(string key, string word, string furigana, string dictionaryTag, string audioFolder) : IGameText, IDisposable
{
    LoadableAudioService? audioService;

    public string Key => key;
    public string Word => word;

    public string GetText() => (furigana != "" ? FuriganaUtils.FormatAllFurigana(furigana, true) : word).Link($"{dictionaryTag}:{key}");

    public bool HasAudio() => true;

    public void PlayAudio(AudioSource audioSource) => (audioService ??= new LoadableAudioService($"{audioFolder}/{key}")).PlayAudio(audioSource);

    public void Dispose() => audioService?.Dispose();
}

public sealed class ConjugatedEntriesDictionaryVariable : DictionaryDataVariable
{
    public ConjugatedEntry? Get(string key) => Get<ConjugatedEntry>(key);
}
