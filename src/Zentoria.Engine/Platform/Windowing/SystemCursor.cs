/*
 * Steers the system's pointer over one window through SDL, which itself holds the visible and
 * confined states. Only the picture set last is owned here, and Dispose frees it but not the
 * window.
 */
using System.Numerics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zentoria.Engine.Platform.Windowing;

public sealed unsafe class SystemCursor : ISystemCursor, IDisposable
{
    readonly SDL_Window* window;
    SDL_Cursor* picture;

    internal SystemCursor(SDL_Window* window) => this.window = window;

    public bool Visible
    {
        get => SDL_CursorVisible();
        set
        {
            if (value) SDL_ShowCursor();
            else SDL_HideCursor();
        }
    }

    public bool Confined
    {
        get => SDL_GetWindowMouseGrab(window);
        set => SDL_SetWindowMouseGrab(window, value);
    }

    public void SetPicture(SKImage? image, SKPointI hotspot)
    {
        // Made first, so that a failure throws while the old pointer is still in place.
        var next = image == null ? null : Create(image, hotspot);
        SDL_SetCursor(next == null ? SDL_GetDefaultCursor() : next);
        // The old cursor is freed only once SDL has switched to another.
        if (picture != null) SDL_DestroyCursor(picture);
        picture = next;
    }

    public void MoveTo(Vector2 position)
    {
        var place = PointerSpace.ToWindow(window, position);
        SDL_WarpMouseInWindow(window, place.X, place.Y);
    }

    public void Dispose()
    {
        if (picture != null) SDL_DestroyCursor(picture);
        picture = null;
    }

    static SDL_Cursor* Create(SKImage image, SKPointI hotspot)
    {
        using var pixels = new SdlPixels(image);
        // The hotspot has to lie within the picture: for a width of 32, an X of 40 becomes 31 and
        // -3 becomes 0.
        var x = Math.Clamp(hotspot.X, 0, image.Width - 1);
        var y = Math.Clamp(hotspot.Y, 0, image.Height - 1);
        var cursor = SDL_CreateColorCursor(pixels.Surface, x, y);
        if (cursor == null) throw new SdlException($"Making a cursor of {image.Width} x {image.Height} pixels");
        return cursor;
    }
}
