using System.ComponentModel;
using System.Diagnostics;
using System.Text;
using Xunit;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;

namespace Zentoria.Tests.Voices;

public class VoicesTests
{
    static readonly string Content = ContentFolder.Find();

    [Theory]
    [InlineData("Audio/Kana/di")]
    [InlineData("Audio/Words/K00012")]
    [InlineData("Audio/Verbs/K00048te")]
    [InlineData("Audio/Adjectives/K00034z")]
    [InlineData("Audio/Sentences/285")]
    [InlineData("Audio/JapaneseTexts/12")]
    [InlineData("Audio/NPCs/razezu")]
    [InlineData("Audio/Talks/takamatsu/scene/morning/1")]
    public void EveryKindOfLineIsFoundByItsAddress(string address)
    {
        using var app = new App();
        var load = new AudioLibrary(Path.Combine(Content, "audio"), AudioLoading.AtOnce).Load(address);
        Assert.Equal(AudioLoadState.Succeeded, load.State);
        Assert.InRange(load.Clip!.Seconds, 0.2, 5);
    }

    /// <summary>Whoever mends a sentence need not have the synthesiser: a few voices may be late.</summary>
    [Fact]
    public async Task TheTablesAreSpoken()
    {
        var script = Path.Combine(Content, "..", "tools", "voices", "voices.py");
        var start = new ProcessStartInfo(OperatingSystem.IsWindows() ? "python" : "python3", [script, "check", "--allow", "20"])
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
}
