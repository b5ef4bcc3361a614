using System.Numerics;
using SDL;
using SkiaSharp;
using Zentoria.Engine.Platform.Windowing;
using static SDL.SDL3;

namespace Zentoria.Engine.Input.Sdl;

sealed unsafe class SdlTextEntry(GameWindow window) : ITextEntry
{
    /// <summary>About what a list of choices needs below the field.</summary>
    const int roomForChoices = 320;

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
        // Where there is no room below, the choices open upwards and would lie over the text: there they stand beside it.
        var hasRoomBelow = place.y + place.h + roomForChoices < window.Size.Height / window.PixelDensity;
        SDL_SetTextInputArea(window.Native, &place, hasRoomBelow ? (int)(caret / window.PixelDensity) : place.w);
        if (!IsActive) SDL_StartTextInput(window.Native);
    }

    public void End() => SDL_StopTextInput(window.Native);
}
