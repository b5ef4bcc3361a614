using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Zentoria.Engine.World.Drawing;

/// <summary>Multiplies the pixels of a picture with those of another one of half its size.</summary>
static class Multiplication
{
    public static void Apply(SKPixmap picture, SKPixmap half, SKSizeI size)
    {
        var pixels = picture.GetPixelSpan<byte>();
        var factors = half.GetPixelSpan<byte>();
        var bytes = Math.Min(size.Width, picture.Width) * 4;
        for (var row = 0; row < Math.Min(size.Height, picture.Height); row++)
            Row(pixels.Slice(row * picture.RowBytes, bytes), factors.Slice(row / 2 * half.RowBytes, half.Width * 4));
    }

    static void Row(Span<byte> pixels, ReadOnlySpan<byte> factors)
    {
        ref var pixel = ref MemoryMarshal.GetReference(pixels);
        ref var factor = ref MemoryMarshal.GetReference(factors);
        var at = 0;
        // Eight pixels at a time, each factor twice.
        var twice = Vector256.Create(0, 0, 1, 1, 2, 2, 3, 3);
        for (; at + 32 <= pixels.Length; at += 32)
        {
            var four = Vector128.LoadUnsafe(ref factor, (nuint)at / 2);
            var light = Vector256.Shuffle(Vector256.Create(four, four).AsInt32(), twice).AsByte();
            var (low, high) = Vector256.Widen(Vector256.LoadUnsafe(ref pixel, (nuint)at));
            var (lightLow, lightHigh) = Vector256.Widen(light);
            Vector256.Narrow(Times(low, lightLow), Times(high, lightHigh)).StoreUnsafe(ref pixel, (nuint)at);
        }
        for (; at < pixels.Length; at++)
        {
            ref var value = ref Unsafe.Add(ref pixel, at);
            value = (byte)((value * Unsafe.Add(ref factor, at / 8 * 4 + at % 4) + 255) >> 8);
        }
    }

    /// <summary>White leaves every value as it is.</summary>
    static Vector256<ushort> Times(Vector256<ushort> a, Vector256<ushort> b) => (a * b + Vector256.Create((ushort)255)) >>> 8;
}
