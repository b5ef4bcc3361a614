/*
 * Checks that DeviceFiles leaves a whole state, old or new, when the writing process is killed.
 * The test starts its own program again with the folder in an environment variable, and the module
 * initializer there writes until the kill. Eight writers raise the state of one file each and
 * report finished writes on standard output. RunAndKill gathers the reports in safe, and StateOf
 * then compares the files with them.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Xunit;
using Zentoria.Engine.Storage;

namespace Zentoria.Engine.Tests.Storage;

public sealed class CrashTests : IDisposable
{
    const string folderVariable = "ZENTORIA_TEST_WRITER";
    const int processes = 40, writers = 8;

    readonly string folder = Directory.CreateTempSubdirectory("zentoria-crash-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>This very program, started again to be killed: it writes ever higher states and names each one that is safe.</summary>
    [ModuleInitializer]
    internal static void WriteUntilKilled()
    {
        // A normal test run has no such variable and goes on at once. In the started copy the
        // endless loops keep Parallel.For from returning, so no test runs there.
        if (Environment.GetEnvironmentVariable(folderVariable) is not { } folder) return;
        var files = new DeviceFiles(folder);
        var output = Console.OpenStandardOutput();
        Parallel.For(0, writers, new ParallelOptions { MaxDegreeOfParallelism = writers }, writer =>
        {
            for (var state = StateOf(files, writer) + 1; ; state++)
            {
                files.Write(PathOf(files, writer), Content(state), toDisk: state % 8 == 0);
                // Comes after Write has returned, so a reported state is a finished one. The lock
                // keeps the five bytes of a report together: the writer's number, then the state.
                lock (output) output.Write([(byte)writer, .. BitConverter.GetBytes(state)]);
            }
        });
    }

    static string PathOf(IFiles files, int writer) => Path.Combine(files.DataFolder, $"{writer}.data");

    static byte[] Content(int state)
    {
        // Length and content both follow from the state, so a mixture of two states shows up.
        // State 8 gives 5000 + 1 * 1000 = 6000 numbers, all of them 8.
        var numbers = new int[5000 + state % 7 * 1000];
        Array.Fill(numbers, state);
        return MemoryMarshal.AsBytes(numbers.AsSpan()).ToArray();
    }

    static int StateOf(IFiles files, int writer)
    {
        if (files.Read(PathOf(files, writer)) is not { } content) return 0;
        // A file too short for one number counts as state 0 and then fails the comparison, because
        // Content(0) is 5000 numbers long.
        var state = content.Length < sizeof(int) ? 0 : BitConverter.ToInt32(content);
        Assert.True(content.AsSpan().SequenceEqual(Content(state)), $"State {state} was left half written.");
        return state;
    }

    [Fact]
    public void WhoeverIsKilledWhileWritingLeavesTheOldOrTheNewState()
    {
        var files = new DeviceFiles(folder);
        var cutOff = 0;
        // On a busy machine it takes more of them to hit a write.
        for (var i = 0; i < processes || cutOff <= processes; i++)
        {
            Assert.True(i < 20 * processes,
                $"{i} processes were killed, and only {cutOff} files were left unfinished: what is written does not lie beside the old state first.");
            var safe = Enumerable.Range(0, writers).Select(writer => StateOf(files, writer)).ToArray();
            RunAndKill(safe, TimeSpan.FromMilliseconds(i % 10));
            // ListFiles leaves out the unfinished files that a killed write left behind, so the
            // difference counts them.
            cutOff += Directory.GetFiles(folder).Length - files.ListFiles(folder).Count;
            // One state more than reported is allowed, because the kill can fall between a write
            // and its report.
            for (var writer = 0; writer < writers; writer++) Assert.InRange(StateOf(files, writer), safe[writer], safe[writer] + 1);
        }
    }

    void RunAndKill(int[] safe, TimeSpan delay)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true, Environment = { [folderVariable] = folder } };
        // Under the dotnet host the process path names the host, which needs the test assembly as
        // its argument.
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(typeof(CrashTests).Assembly.Location);
        using var process = Process.Start(start)!;
        var output = process.StandardOutput.BaseStream;
        var record = new byte[5];
        // The kill waits for the first report and the delay. Reading goes on afterwards, because
        // reports still in the pipe count too; fewer than five bytes mean the end.
        for (var killed = false; output.ReadAtLeast(record, 5, throwOnEndOfStream: false) == 5;)
        {
            safe[record[0]] = BitConverter.ToInt32(record, 1);
            if (killed) continue;
            killed = true;
            Thread.Sleep(delay);
            process.Kill();
        }
        process.WaitForExit();
    }
}
