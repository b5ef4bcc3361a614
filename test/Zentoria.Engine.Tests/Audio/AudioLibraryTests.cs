using System.Globalization;
using R3;
using Xunit;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Tests.Audio;

public class AudioLibraryTests
{
    static readonly string audio = Path.Combine(ContentFolder.Find(), "audio");

    [Fact]
    public void EverySoundOfTheGameIsListedAndHasItsLength()
    {
        using var app = new App();
        var library = new AudioLibrary(audio);
        foreach (var row in Rows("music"))
        {
            var clip = library.Find($"music/{row[0]}");
            Assert.Equal((row[0], int.Parse(row[3]), 2), (row[0], clip?.Samples, clip?.Channels));
        }
        foreach (var row in Rows("effects"))
            Assert.Equal((row[0], row[1]), (row[0], library.Find($"effects/{row[0]}")?.Seconds.ToString("0.00", CultureInfo.InvariantCulture)));
        foreach (var folder in (string[])["music", "effects"])
            Assert.Equal(Rows(folder).Select(static x => x[0]).Order(),
                Directory.GetFiles(Path.Combine(audio, folder)).Select(Path.GetFileNameWithoutExtension).Order());

        static IEnumerable<string[]> Rows(string table) => File.ReadLines(Path.Combine(audio, table + ".tsv")).Skip(1).Select(static x => x.Split('\t'));
    }

    [Fact]
    public void EveryShortSoundCanBeDecoded()
    {
        using var app = new App();
        var library = new AudioLibrary(audio, AudioLoading.AtOnce);
        var files = Directory.GetFiles(Path.Combine(audio, "effects")).Concat(Directory.GetFiles(Path.Combine(audio, "jingles")));
        Assert.All(files, x => Assert.Equal(AudioLoadState.Succeeded, library.Load(Path.ChangeExtension(Path.GetRelativePath(audio, x), null)).State));
    }

    [Fact]
    public void ALoadInTheBackgroundEndsInAFrame()
    {
        using var tones = new TonePack();
        using var app = new App();
        var library = new AudioLibrary(tones.Folder);
        var calls = new List<string>();
        var load = library.Load("Audio/Tones/short");
        var missing = library.Load("Tones/none");
        var released = library.Load("Tones/long");
        load.WhenDone(x => calls.Add($"{x.State} {x.Clip}"));
        missing.WhenDone(x => calls.Add($"{x.State} {x.Clip}"));
        released.WhenDone(_ => calls.Add("released"));
        released.Release();
        Assert.Equal(AudioLoadState.Running, load.State);

        for (var i = 0; i < 6000 && calls.Count < 2; i++)
        {
            Thread.Sleep(10);
            app.RunFrame(0.01);
        }
        Assert.Equal(["Failed ", "Succeeded Tones/short"], calls.Order());

        library.Load("Tones/short").WhenDone(_ => calls.Add("at once"));
        Assert.Equal("at once", calls[^1]);
        load.Release();
        Assert.Equal((false, null), (load.IsValid, load.Clip));
    }

    public static readonly TheoryData<string, Func<byte[], byte[]?>> Faults = new()
    {
        { "neither", static _ => null },
        { "no Ogg Opus file", static _ => "a letter to the musicians"u8.ToArray() },
        { "cut off", static whole => whole[..(whole.Length / 2)] },
        { "no Ogg page begins", static whole => [.. whole[..500], 0, .. whole[500..]] },
    };

    [Theory]
    [MemberData(nameof(Faults))]
    public void ADamagedSoundIsReportedOnceAndStaysSilent(string reason, Func<byte[], byte[]?> damage)
    {
        using var app = new App();
        var folder = Directory.CreateTempSubdirectory("audio").FullName;
        var lines = new List<string>();
        using var log = Log.Messages.Subscribe(x => lines.Add(x.Text));
        if (damage(File.ReadAllBytes(Path.Combine(audio, "effects", "bell.opus"))) is { } bytes) File.WriteAllBytes(Path.Combine(folder, "bell.opus"), bytes);

        var library = new AudioLibrary(folder, AudioLoading.AtOnce);
        Assert.Equal(AudioLoadState.Failed, library.Load("bell").State);
        Assert.Equal(AudioLoadState.Failed, library.Load("bell").State);
        app.RunFrame(0.01);
        Assert.Contains(reason, Assert.Single(lines));
        Assert.Contains("'bell'", lines[0]);
        Directory.Delete(folder, true);
    }
}
