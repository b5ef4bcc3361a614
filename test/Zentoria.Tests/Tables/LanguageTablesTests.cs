using System.ComponentModel;
using System.Diagnostics;
using Xunit;
using Zentoria.Engine.Content;

namespace Zentoria.Tests.Tables;

public class LanguageTablesTests
{
    private static readonly string Content = ContentFolder.Find();

    [Fact]
    public void TheCheckFindsNothingToMend()
    {
        var (code, output) = RunCheck();
        Assert.True(code == 0, output);
    }

    [Fact]
    public void AllTablesLoadWithin200Milliseconds()
    {
        var clock = Stopwatch.StartNew();
        var rows = Directory.GetFiles(Path.Combine(Content, "tables"), "*.tsv").Sum(path => TextTable.Load(path).Rows.Count);
        Assert.InRange(clock.ElapsedMilliseconds, 0, 200);
        Assert.True(rows > 6000, $"only {rows} rows");
    }

    private static (int Code, string Output) RunCheck()
    {
        var python = OperatingSystem.IsWindows() ? "python" : "python3";
        var start = new ProcessStartInfo(python, [Path.Combine(Content, "..", "tools", "tables", "check.py")])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            StandardOutputEncoding = System.Text.Encoding.UTF8,
        };
        try
        {
            using var process = Process.Start(start)!;
            var errors = process.StandardError.ReadToEndAsync();
            var output = process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            return (process.ExitCode, output + errors.Result);
        }
        catch (Win32Exception)
        {
            Assert.Skip("The check of the language tables needs Python 3.");
            throw;
        }
    }
}
