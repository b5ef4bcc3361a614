using System.Diagnostics;
using Xunit;
using Zentoria.Engine.Content;

namespace Zentoria.Tests.Story;

public class TalkFilesTests
{
    /// <param name="command">None checks what is written; "stale" whether the game has it.</param>
    [Theory]
    [InlineData("")]
    [InlineData("stale")]
    public void NothingIsToBeMended(string command)
    {
        var root = Path.GetDirectoryName(ContentFolder.Find())!;
        using var check = Process.Start(new ProcessStartInfo("python3", $"tools/talks/check.py {command}") { WorkingDirectory = root, RedirectStandardOutput = true })!;
        var findings = check.StandardOutput.ReadToEnd();
        check.WaitForExit();
        Assert.True(check.ExitCode == 0, findings);
    }
}
