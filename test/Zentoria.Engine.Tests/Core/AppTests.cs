using R3;
using Xunit;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Tests.Core;

public class AppTests
{
    static readonly AppLocal<List<int>> numbers = new(() => []);

    [Fact]
    public async Task ApplicationsOnManyThreadsKeepTheirOwnStateAcrossAwaits()
    {
        await Task.WhenAll(Enumerable.Range(0, 16).Select(n => Task.Run(async () =>
        {
            using var app = new App();
            numbers.Value.Add(n);
            await Task.Yield();
            var ticks = 0;
            using var _ = Observable.Interval(TimeSpan.FromSeconds(0.1)).Subscribe(_ => ticks++);
            for (var i = 0; i < 1000; i++) app.RunFrame(0.01);
            Assert.Equal([n], numbers.Value);
            Assert.InRange(ticks, 99, 100);
        }, TestContext.Current.CancellationToken)));
    }

    [Fact]
    public void AwaitedWorkResumesInAFrame()
    {
        using var app = new App();
        var resumedIn = 0L;
        app.Steps.Add(FramePhase.Frame, async () =>
        {
            if (app.Time.FrameCount != 1) return;
            await Task.Yield();
            resumedIn = app.Time.FrameCount;
        });
        app.RunFrame(0.01);
        app.RunFrame(0.01);
        Assert.InRange(resumedIn, 1, 2);
    }

    [Fact]
    public void ASteadyFrameAllocatesNothing()
    {
        using var app = new App();
        for (var i = 0; i < 50; i++) app.RunFrame(0.016);
        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 100; i++) app.RunFrame(0.016);
        }));
    }
}
