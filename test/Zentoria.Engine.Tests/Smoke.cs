/*
 * Fails if SkiaSharp cannot load its native library and make a surface.
 */
using SkiaSharp;
using Xunit;

public class Smoke { [Fact] public void Skia() { using var s = SKSurface.Create(new SKImageInfo(4, 4)); Assert.NotNull(s); } }
