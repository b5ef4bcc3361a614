using SkiaSharp;
using Xunit;
using Zentoria.Engine.Content.Art;

namespace Zentoria.Engine.Tests.Content.Art;

public sealed class ImageStoreTests
{
    const int mostImages = 10;

    readonly HandClock clock = new();
    readonly List<int> made = [];
    readonly ImageStore<int> store;

    public ImageStoreTests() => store = new(mostImages * 100 * 100 * 4, Make, clock);

    sealed class HandClock : TimeProvider
    {
        public long Now { get; set; } = 1000;
        public override long TimestampFrequency => 1;
        public override long GetTimestamp() => Now;
    }

    ArtImage Make(int number)
    {
        made.Add(number);
        return ArtRaster.Make(new SKSize(100, 100), static canvas => canvas.Clear(SKColors.Red));
    }

    [Fact]
    public void WhatWasAskedForLongestAgoGoesFirst()
    {
        for (var i = 0; i < 40; i++)
        {
            clock.Now++;
            store.Get(i);
            store.Get(0);
        }

        Assert.InRange(store.Count, mostImages / 2, mostImages + 3);
        Assert.Single(made, 0);
        store.Get(39);
        Assert.Single(made, 39);
        store.Get(1);
        Assert.Equal(2, made.Count(static x => x == 1));
    }

    [Fact]
    public void WhatIsDrawnNowStaysHoweverLargeItIs()
    {
        for (var frame = 0; frame < 300; frame++)
        {
            clock.Now += frame % 60 == 0 ? 1 : 0;
            for (var i = 0; i < 2 * mostImages; i++) store.Get(i);
        }

        Assert.Equal(2 * mostImages, made.Count);
    }
}
