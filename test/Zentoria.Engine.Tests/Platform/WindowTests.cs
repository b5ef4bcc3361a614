/*
 * Checks the window layer from outside its process. A virtual display hosts a second program,
 * xdotool sends it keys and clicks, and the lines that the program prints tell what reached it.
 * HostedWindow starts that program and queues its lines as they come, and WaitFor takes them out
 * on the test's thread. The display has to exist before the window, and the order of the using
 * declarations disposes it after the window. The renderer names are checked without any window.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Xunit;
using Zentoria.Engine.Platform.Windowing;

namespace Zentoria.Engine.Tests.Platform;

public sealed class WindowTests
{
    [Theory]
    [InlineData("llvmpipe (LLVM 15.0.6, 256 bits)", true)]
    [InlineData("GDI Generic", true)]
    [InlineData("Google SwiftShader", true)]
    [InlineData("Mesa Intel(R) UHD Graphics 620", false)]
    [InlineData("NVIDIA GeForce RTX 3060/PCIe/SSE2", false)]
    public void OpenGlOnTheProcessorIsRecognised(string renderer, bool isSoftware) =>
        Assert.Equal(isSoftware, WindowSurface.IsSoftwareRenderer(renderer));

    [Theory]
    [InlineData("Cpu")]
    [InlineData("Gpu")]
    public void KeysAndClicksFromOutsideReachTheGameAndEscapeEndsIt(string surface)
    {
        using var display = new VirtualDisplay();
        using var host = new HostedWindow(display, surface);
        host.WaitFor("HasFocus = True");

        // The window of 640 x 360 stands in the middle of the display; positions count from its lower left corner.
        display.Send("mousemove 292 304 click 1");
        // The window's left edge lies at (1024 - 640) / 2 = 192 and its top edge at (768 - 360) /
        // 2 = 204. The click is therefore 100 from the left and 100 from the top, which is 360 -
        // 100 = 260 from the bottom.
        host.WaitFor("/Mouse/position 100 260", "/Mouse/leftButton 1 0", "/Mouse/leftButton 0 0");
        display.Send("key shift+a");
        host.WaitFor("/Keyboard/a 1 0", "Typed A");
        display.Send("search --name Devices windowsize 800 600");
        host.WaitFor("WindowResized { Width = 800, Height = 600 }");
        display.Send("key Escape");
        Assert.Equal(0, host.WaitForEnd());
    }

    [Fact]
    public void AGamepadComesPlaysLeavesAndReturns()
    {
        using var display = new VirtualDisplay();
        using var host = new HostedWindow(display, "Cpu pad");
        // Diagonals are expected at length one, so both axes read 1 / √2, about 0.71.
        host.WaitFor(
            "XboxGamepad Added", "buttonSouth 1 0", "buttonSouth 0 0",
            "dpad 1 0", "dpad 0.71 0.71", "dpad 0 1", "leftStick 0.71 0.71",
            "XboxGamepad Disconnected", "XboxGamepad Reconnected");
    }

    /// <summary>The program that writes down what its window receives.</summary>
    sealed class HostedWindow : IDisposable
    {
        readonly Process process;
        /// <summary>
        /// Filled by the process's output events and emptied by WaitFor, so two threads use it at
        /// once.
        /// </summary>
        readonly BlockingCollection<string> coming = [];
        readonly List<string> seen = [];

        public HostedWindow(VirtualDisplay display, string arguments)
        {
            process = display.Start("dotnet", $"{Path.Combine(AppContext.BaseDirectory, "Zentoria.DeviceHost.dll")} {arguments}");
            // Data is null when the output ends; the text put in its place then shows up in the
            // failure message of WaitFor.
            process.OutputDataReceived += (_, line) => coming.Add(line.Data ?? "The program ended.");
            process.BeginOutputReadLine();
        }

        /// <summary>Reads on until each of these has come, in this order.</summary>
        public void WaitFor(params string[] expected)
        {
            // Lines that do not match are passed over but kept in seen for the message. A matching
            // line is used up, so two expected texts need two lines. The 20 seconds count anew for
            // each line, not for the whole wait.
            foreach (var text in expected)
            {
                do
                {
                    Assert.True(coming.TryTake(out var line, 20_000), $"'{text}' never came. Seen:\n{string.Join('\n', seen)}");
                    seen.Add(line);
                }
                while (!seen[^1].Contains(text));
            }
        }

        public int WaitForEnd()
        {
            Assert.True(process.WaitForExit(10_000), "The program did not end.");
            return process.ExitCode;
        }

        public void Dispose()
        {
            // The program is still running here if the test did not send Escape or failed on the
            // way.
            if (!process.HasExited) process.Kill();
            process.Dispose();
        }
    }
}
