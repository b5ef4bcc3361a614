/*
 * Copies a Skia picture into an SDL surface that it owns; the surface pointer is good only until
 * Dispose.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zentoria.Engine.Platform.Windowing;

/// <summary>A picture's pixels in the form in which SDL takes icons and cursors.</summary>
sealed unsafe class SdlPixels : IDisposable
{
    public SdlPixels(SKImage image)
    {
        Surface = SDL_CreateSurface(image.Width, image.Height, SDL_PIXELFORMAT_BGRA32);
        if (Surface == null) throw new SdlException($"Making a picture of {image.Width} x {image.Height} pixels");
        // Skia converts while it copies: SDL expects colours not multiplied by alpha, and rows may
        // be padded, hence the pitch.
        image.ReadPixels(new SKImageInfo(image.Width, image.Height, SKColorType.Bgra8888, SKAlphaType.Unpremul), Surface->pixels, Surface->pitch);
    }

    public SDL_Surface* Surface { get; }

    public void Dispose() => SDL_DestroySurface(Surface);
}
