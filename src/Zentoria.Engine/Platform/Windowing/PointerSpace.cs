using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Zentoria.Engine.Platform.Windowing;

/// <summary>The system counts from the window's upper left corner in its own units, the game from the lower left one in pixels.</summary>
static unsafe class PointerSpace
{
    public static Vector2 ToPicture(SDL_Window* window, float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(window);
        return new Vector2(x * density, Height(window) - y * density);
    }

    public static Vector2 ToWindow(SDL_Window* window, Vector2 position) =>
        new Vector2(position.X, Height(window) - position.Y) / SDL_GetWindowPixelDensity(window);

    static float Height(SDL_Window* window)
    {
        int height;
        SDL_GetWindowSizeInPixels(window, null, &height);
        return height;
    }
}
