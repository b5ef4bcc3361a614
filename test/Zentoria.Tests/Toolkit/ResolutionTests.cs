using Xunit;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Engine.Storage;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Toolkit;

public sealed class ResolutionTests
{
    static readonly ScreenMode small = new(1280, 720, 60, 1), middle = new(1600, 900, 60, 1), large = new(1920, 1080, 60, 1);

    Preferences? device;

    [Fact]
    public void AChosenSizeIsFoundAgainOnScreensWithOtherLists()
    {
        Assert.Equal((1, 1600), StartOn([small, middle, large], choice: 1));
        Assert.Equal((0, 1600), StartOn([middle, large]));
        Assert.Equal((-1, 1920), StartOn([small, large]));
        Assert.Equal((1, 1600), StartOn([small, middle, large]));
    }

    /// <returns>The place in the screen's list, and the width of the window.</returns>
    (int Place, int Width) StartOn(ScreenMode[] modes, int? choice = null)
    {
        using var game = new AuthoredGame();
        var window = new OffscreenWindow(large.Width, large.Height) { Resolutions = modes };
        game.App.Services.Add<IScreen>(window);
        if (device != null) game.App.Services.Add(device);
        device = game.App.Services.Get<Preferences>();
        game.Add("Window", "<ScreenResolutionApplier />");
        game.Frames(2);
        if (choice is { } place) DisplayOptions.Instance.Resolution.Value = place;
        return (DisplayOptions.Instance.Resolution.Value, window.Size.Width);
    }
}
