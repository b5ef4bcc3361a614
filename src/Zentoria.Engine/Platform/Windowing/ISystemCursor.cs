using System.Numerics;
using SkiaSharp;

namespace Zentoria.Engine.Platform.Windowing;

/// <summary>The system's own pointer over the game's window.</summary>
public interface ISystemCursor
{
    bool Visible { get; set; }

    /// <summary>Keeps the pointer inside the window.</summary>
    bool Confined { get; set; }

    /// <summary>Shows a picture in place of the system's arrow; null brings the arrow back.</summary>
    /// <param name="image">The picture, at the size it is to have on screen.</param>
    /// <param name="hotspot">The pixel of the picture that points, counted from its upper left corner.</param>
    void SetPicture(SKImage? image, SKPointI hotspot);

    /// <param name="position">Pixels from the picture's lower left corner.</param>
    void MoveTo(Vector2 position);
}
