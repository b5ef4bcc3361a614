using SkiaSharp;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Texts;

/// <summary>A text with an arrow beside it, as signposts have them.</summary>
public sealed class DirectionalGameText : GameText
{
    public enum Direction { None = 0, Left = 1, Right = 2, Top = 3, Down = 4 }

    public static readonly SKColor ArrowColor = SKColors.White;

    [Authored] Direction _direction = Direction.None;

    public override string ToString() => _direction switch
    {
        Direction.None => base.ToString(),
        Direction.Right => $"{base.ToString()} {GetArrowText()}",
        _ => $"{GetArrowText()} {base.ToString()}",
    };

    public string GetArrowText() => _direction switch
    {
        Direction.Left => SpriteUtils.GetSprite("ArrowLeft", ArrowColor),
        Direction.Right => SpriteUtils.GetSprite("ArrowRight", ArrowColor),
        Direction.Top => SpriteUtils.GetSprite("ArrowUp", ArrowColor),
        Direction.Down => SpriteUtils.GetSprite("ArrowDown", ArrowColor),
        _ => "",
    };
}
