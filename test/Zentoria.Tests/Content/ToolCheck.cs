using System.ComponentModel;
using System.Diagnostics;
using System.Text;
using Xunit;
using Zentoria.Engine.Content;

namespace Zentoria.Tests.Content;

/// <summary>The checks among the project's tools. They are written in Python; where there is none, their tests are left out.</summary>
static class ToolCheck
{
    public static readonly string Project = Path.GetDirectoryName(ContentFolder.Find())!;

    public static (int Code, string Findings) Run(string project, string command)
    {
        var start = new ProcessStartInfo(OperatingSystem.IsWindows() ? "python" : "python3", Path.Combine("tools", command))
        {
            WorkingDirectory = project,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            StandardOutputEncoding = Encoding.UTF8,
        };
        try
        {
            using var check = Process.Start(start)!;
            var errors = check.StandardError.ReadToEndAsync(TestContext.Current.CancellationToken);
            var findings = check.StandardOutput.ReadToEnd();
            check.WaitForExit();
            return (check.ExitCode, findings + errors.Result);
        }
        catch (Win32Exception)
        {
            Assert.Skip("The checks of the tools need Python 3.");
            throw;
        }
    }
}

public class ToolCheckTests
{
    [Theory]
    [InlineData("tables/check.py")]
    [InlineData("talks/check.py")]
    [InlineData("talks/check.py stale")]
    [InlineData("voices/voices.py check")]
    [InlineData("voices/test_voices.py")]
    public void NothingIsToBeMended(string command)
    {
        var (code, findings) = ToolCheck.Run(ToolCheck.Project, command);
        Assert.True(code == 0, findings);
    }
}
