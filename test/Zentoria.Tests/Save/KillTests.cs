using System.Diagnostics;
using System.Runtime.CompilerServices;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Storage;
using Zentoria.Save.Holders;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Save;

public sealed class KillTests : IDisposable
{
    const string folderVariable = "ZENTORIA_TEST_PLAYER";
    const int players = 8, killsEach = 25, cutOffEach = 2;

    readonly string folder = Directory.CreateTempSubdirectory("zentoria-kill-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>
    /// This very program, started again to be killed: it writes page after page, each into two books at once, and names each one that is safe.
    /// </summary>
    [ModuleInitializer]
    internal static void PlayUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(folderVariable) is not { } folder) return;
        using var output = Console.OpenStandardOutput();
        using var app = Start(folder, out var diary, out var copy);
        for (var time = Stopwatch.StartNew(); time.Elapsed.TotalSeconds < 10;)
        {
            SaveFrame.Instance.Begin();
            var page = diary.Page + 1;
            foreach (var book in new[] { diary, copy })
            {
                book.Page = page;
                book.Lines.Clear();
                book.Lines.AddRange(LinesOf(page));
                book.Save();
            }
            SaveFrame.Instance.End();
            output.Write(BitConverter.GetBytes(page));
        }
        Environment.Exit(0);
    }

    static App Start(string folder, out Diary diary, out Diary copy)
    {
        var app = new App();
        var files = new DeviceFiles(folder);
        app.Services.Add<IFiles>(files);
        app.Services.Add(new Preferences(files));
        app.Services.Add<TimeProvider>(new TestClock());
        (diary, copy) = (new Diary(), new Diary().With("saveFileName", "copy"));
        Assert.True(diary.Load("slot"));
        Assert.True(copy.Load("slot"));
        return app;
    }

    static IEnumerable<string> LinesOf(int page) => Enumerable.Repeat($"Page {page}", 300 + page % 7 * 100);

    [Fact]
    public void WhoeverIsKilledWhileSavingFindsTheLastPageOrTheNext()
    {
        Parallel.For(0, players, new ParallelOptions { MaxDegreeOfParallelism = players }, player =>
        {
            var place = Path.Combine(folder, player.ToString());
            // On a busy machine it takes more of them to hit a save.
            for (var (i, safe, cutOff) = (0, 0, 0); i < killsEach || cutOff < cutOffEach; i++)
            {
                Assert.True(i < 10 * killsEach,
                    $"{i} games were killed, and only {cutOff} saves were left unfinished: what is saved does not lie beside the old state first.");
                safe = Math.Max(safe, PlayAndKill(place, TimeSpan.FromMilliseconds(i % 10)));
                cutOff += Directory.GetFiles(place, "*.unfinished", SearchOption.AllDirectories).Length;
                using var app = Start(place, out var diary, out var copy);
                Assert.InRange(diary.Page, safe, safe + 1);
                Assert.Equal(LinesOf(diary.Page), diary.Lines);
                Assert.Equal((diary.Page, diary.Lines.Count), (copy.Page, copy.Lines.Count));
                safe = diary.Page;
            }
        });
    }

    /// <returns>The last page that was safe.</returns>
    static int PlayAndKill(string place, TimeSpan delay)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true, Environment = { [folderVariable] = place } };
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(typeof(KillTests).Assembly.Location);
        using var process = Process.Start(start)!;
        var output = process.StandardOutput.BaseStream;
        var (page, safe, killed) = (new byte[4], 0, false);
        while (output.ReadAtLeast(page, 4, throwOnEndOfStream: false) == 4)
        {
            safe = BitConverter.ToInt32(page);
            if (killed) continue;
            killed = true;
            Thread.Sleep(delay);
            process.Kill();
        }
        process.WaitForExit();
        return safe;
    }
}
