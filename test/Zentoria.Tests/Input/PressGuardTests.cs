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
    [InlineData(.2, 0, false, true)]
    [InlineData(.2, 1, true, true)]
    [InlineData(.2, 2, true, true)]
    [InlineData(.6, 0, false, false)]
    [InlineData(.6, 1, false, true)]
    [InlineData(.6, 2, true, true)]
    [InlineData(1.1, 1, false, false)]
    public void TheSecondOfTwoPressesMeansWhatHasBeenSeen(double pause, int broughtBy, bool isTooSoon, bool isHabit)
    {
        var times = new List<double> { PressGuard.Now };
        for (var press = 1; press <= 2; press++)
        {
            game.Play.Seconds(pause);
            game.Devices.Tap(Key.Enter);
            game.Play.Frames(1);
            times.Add(PressGuard.Now);
        }
        var (shownSince, enter) = (times[broughtBy], InputSystem.Instance.Keyboard![Key.Enter]);
        Assert.Equal((isTooSoon, isHabit), (PressGuard.IsTooSoon(shownSince, enter), !PressGuard.IsHabitOver(shownSince, enter)));
        Assert.True(PressGuard.IsHabitOver(shownSince, InputSystem.Instance.Keyboard[Key.Space]));
    }
}
