using System.Numerics;
using SDL;
using SkiaSharp;
using Zentoria.Engine.Platform.Windowing;
using static SDL.SDL3;

namespace Zentoria.Engine.Input.Sdl;

sealed unsafe class SdlTextEntry(GameWindow window) : ITextEntry
{
    public bool IsActive => SDL_TextInputActive(window.Native);

    public void Begin(SKRect area, float caret)
    {
        // SkiaSharp's "top" is the smaller y, which here is the lower edge.
        var corner = PointerSpace.ToWindow(window.Native, new Vector2(area.Left, area.Bottom));
        var place = new SDL_Rect
        {
            x = (int)corner.X,
            y = (int)corner.Y,
            w = (int)(area.Width / window.PixelDensity),
            h = (int)(area.Height / window.PixelDensity),
        };
        SDL_SetTextInputArea(window.Native, &place, (int)(caret / window.PixelDensity));
        if (!IsActive) SDL_StartTextInput(window.Native);
    }

    public void End() => SDL_StopTextInput(window.Native);
}
