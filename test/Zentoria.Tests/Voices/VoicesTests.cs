using System.ComponentModel;
using System.Diagnostics;
using System.Text;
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
    static readonly string Content = ContentFolder.Find();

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
        var voices = new AudioLibrary(Path.Combine(Content, "audio"));
        Assert.Equal([], kinds.SelectMany(static x => x).Where(x => voices.Find(x) is null).Distinct());
    }

    /// <summary>What was said is what is written now.</summary>
    [Fact]
    public async Task NoVoiceIsOld()
    {
        var script = Path.Combine(Content, "..", "tools", "voices", "voices.py");
        var start = new ProcessStartInfo(OperatingSystem.IsWindows() ? "python" : "python3", [script, "check"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            StandardOutputEncoding = Encoding.UTF8,
        };
        try
        {
            using var process = Process.Start(start)!;
            var errors = process.StandardError.ReadToEndAsync(TestContext.Current.CancellationToken);
            var findings = await process.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken);
            await process.WaitForExitAsync(TestContext.Current.CancellationToken);
            Assert.True(process.ExitCode == 0, findings + await errors);
        }
        catch (Win32Exception)
        {
            Assert.Skip("The check of the voices needs Python 3.");
        }
    }

    static IEnumerable<T> All<T>(string texts) => Asset<GameTextDictionaryVariable>(texts).GetValues<T>();
}
