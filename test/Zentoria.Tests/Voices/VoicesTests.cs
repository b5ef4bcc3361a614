using Xunit;
using Zentoria.Dictionary.Names;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Texts;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Content;
using Zentoria.Japanese.Audio;
using Zentoria.Japanese.Tables;
using Zentoria.Tests.Dictionary;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Tests.Voices;

public class VoicesTests
{
    /// <summary>Kana, words with all their forms, sentences, names, fixed texts and talks, by the address under which the game looks for them.</summary>
    [Fact]
    public void EveryLineHasAVoice()
    {
        using var game = new DictionaryGame();
        var words = game.Words.GetValues().ToArray();
        string[][] kinds =
        [
            [.. JapaneseConstants.HiraganaRomanjiDict.Values.Select(KanaAudioUtils.GetRomanjiAudioPath)],
            [.. words.Select(static x => x.AudioFileAddress)],
            [.. words.SelectMany(static x => x.ConjugableEntry?.ConjugatedFormsDict.Values ?? []).Select(static x => x.AudioFileAddress)],
            [.. game.Sentences.GetValues<ExempleSentence>().Select(static x => x.AudioFileAddress)],
            [.. All<NPCNameModel>("names/all").Select(static x => x.AudioFileAddress)],
            [.. All<JapaneseTextEntry>("japanese-texts/all").Where(static x => x.HasAudio()).Select(static x => x.AudioFileAddress)],
        ];
        Assert.All(kinds, Assert.NotEmpty);
        var voices = new AudioLibrary(Path.Combine(ContentFolder.Find(), "audio"));
        Assert.Equal([], kinds.SelectMany(static x => x).Where(x => voices.Find(x) is null).Distinct());
    }

    static IEnumerable<T> All<T>(string texts) => Asset<GameTextDictionaryVariable>(texts).GetValues<T>();
}
