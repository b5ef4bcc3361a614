using System.Diagnostics;
using Xunit;

namespace Zentoria.Engine.Tests.Platform;

/// <summary>A display of its own for one test, with keys and clicks sent from outside.</summary>
sealed class VirtualDisplay : IDisposable
{
    readonly Process server;
    readonly string name;

    public VirtualDisplay(int width = 1024, int height = 768)
    {
        foreach (var tool in new[] { "Xvfb", "xdotool" })
            if (!IsInstalled(tool)) Assert.Skip($"This test needs {tool}, which is not installed.");

        // The server picks a free number and tells it when it is ready.
        server = Start("Xvfb", $"-displayfd 1 -screen 0 {width}x{height}x24 -nolisten tcp");
        name = $":{server.StandardOutput.ReadLine()}";
    }

    /// <summary>Starts a program whose window appears here.</summary>
    public Process Start(string program, string arguments)
    {
        var info = new ProcessStartInfo(program, arguments) { RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true };
        if (name != null) info.Environment["DISPLAY"] = name;
        info.Environment.Remove("WAYLAND_DISPLAY");
        var process = Process.Start(info)!;
        process.ErrorDataReceived += static (_, _) => { };
        process.BeginErrorReadLine();
        return process;
    }

    public void Send(string commands)
    {
        using var sender = Start("xdotool", commands);
        Assert.True(sender.WaitForExit(10_000) && sender.ExitCode == 0, $"xdotool {commands} failed");
    }

    public void Dispose()
    {
        server.Kill();
        server.WaitForExit();
        server.Dispose();
    }

    static bool IsInstalled(string tool) =>
        (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator).Any(folder => File.Exists(Path.Combine(folder, tool)));
}
