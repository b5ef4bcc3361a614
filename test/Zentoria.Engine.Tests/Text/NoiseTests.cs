/*
 * Samples two rows of Noise.At in steps of .05 and checks that values stay within 0 and 1, change
 * gently, come near both ends and average about one half.
 */
using Xunit;
using Zentoria.Engine.Text;

namespace Zentoria.Engine.Tests.Text;

public class NoiseTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(1000)]
    public void NoiseIsSmoothAndFillsItsRange(float row)
    {
        var values = Enumerable.Range(0, 5000).Select(i => Noise.At(i * .05f - 100, row + .3f)).ToArray();
        Assert.All(values, v => Assert.InRange(v, 0, 1));
        Assert.All(values.Zip(values.Skip(1)), pair => Assert.InRange(Math.Abs(pair.First - pair.Second), 0, .1f));
        Assert.True(values.Min() < .25f && values.Max() > .75f);
        Assert.Equal(.5f, values.Average(), .05f);
    }
}
