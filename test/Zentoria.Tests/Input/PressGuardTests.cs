using Xunit;
using Zentoria.Engine.Input;
using Zentoria.Input;

namespace Zentoria.Tests.Input;

public sealed class PressGuardTests : IDisposable
{
    readonly InputGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>It may have been there before, or be brought by the first press or by the second itself.</summary>
    [Theory]
    [InlineData(.2, 0, false)]
    [InlineData(.2, 1, true)]
    [InlineData(.2, 2, true)]
    [InlineData(.6, 1, false)]
    [InlineData(.6, 2, true)]
    public void TheSecondOfTwoPressesMeansWhatHasBeenSeen(double pause, int broughtBy, bool isTooSoon)
    {
        var times = new List<double> { PressGuard.Now };
        for (var press = 1; press <= 2; press++)
        {
            game.Play.Seconds(pause);
            game.Devices.Tap(Key.Enter);
            game.Play.Frames(1);
            times.Add(PressGuard.Now);
        }
        Assert.Equal(isTooSoon, PressGuard.IsTooSoon(times[broughtBy], InputSystem.Instance.Keyboard![Key.Enter]));
    }
}
