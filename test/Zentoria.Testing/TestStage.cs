using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Input;
using Zentoria.Engine.Platform.Windowing;

namespace Zentoria.Testing;

/// <summary>An application on a screen that nobody sees, played by a script. Derived ones say how much of the game runs in it.</summary>
public abstract class TestStage : IDisposable
{
    protected const double frame = 1 / 60.0;
    const double doubleClickSec = .5;
    const float doubleClickWidth = 20;

    (double Time, Vector2 Place) lastClick = (double.NegativeInfinity, default);

    protected TestStage(int width, int height)
    {
        App = new App();
        App.PrepareForTest();
        App.Services.Add<IScreen>(Screen = new OffscreenWindow(width, height));
        Devices = new TestDevices(InputSystem.Instance);
    }

    public App App { get; }
    public TestDevices Devices { get; }
    public OffscreenWindow Screen { get; }

    /// <summary>What lies behind an interface without a world.</summary>
    protected SKColor? Background { get; init; }

    public void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            if (Screen.IsSeen && Background is { } colour) Screen.Canvas.Clear(colour);
            App.RunFrame(frame);
        }
    }

    public void WaitUntil(double unscaledTime)
    {
        while (App.Time.UnscaledTime < unscaledTime) Frames();
    }

    public void Seconds(double seconds) => Frames((int)Math.Ceiling(seconds / frame));

    /// <summary>A single click: not so soon after another in the same place that the two are a double click.</summary>
    public void Click(Vector2 place)
    {
        if (Vector2.Distance(place, lastClick.Place) < doubleClickWidth) WaitUntil(lastClick.Time + doubleClickSec);
        lastClick = (App.Time.UnscaledTime, place);
        Devices.Click(place);
        Frames(2);
    }

    public void Type(string text)
    {
        foreach (var letter in text)
        {
            Devices.Type(letter.ToString());
            Frames();
        }
    }

    /// <summary>Draws one frame.</summary>
    public SKImage Look()
    {
        var wasSeen = Screen.IsSeen;
        Screen.IsSeen = true;
        Frames();
        Screen.IsSeen = wasSeen;
        return Screen.Snapshot();
    }

    /// <summary>Writes the picture to <c>artifacts/play</c>, for looking.</summary>
    public string Screenshot(string name)
    {
        var folder = Directory.CreateDirectory(Path.Combine(Path.GetDirectoryName(ContentFolder.Find())!, "artifacts", "play"));
        var file = Path.Combine(folder.FullName, name + ".png");
        using var image = Look();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        // Another game may write a picture of this name right now.
        var own = file + Path.GetRandomFileName();
        using (var stream = File.Create(own)) data.SaveTo(stream);
        File.Move(own, file, overwrite: true);
        return file;
    }

    public virtual void Dispose() => App.Dispose();
}
