/*
 * Paints an interface object as a sprite, a stretchable skin or a flat rectangle, and tells the
 * layout how large its sprite would like to be. Paint settles how a part fill is shown and whether
 * a material covers the result; PaintPicture then works out the tint and hands on to PaintSkins or
 * PaintSprite, and a skin wins where both are set. Picture mixes the values that shape the look
 * into one number, so a new value that is painted belongs in it too. Painting also leaves behind
 * the last tint, the sprite's scale and what the skin hides, for later frames to use.
 */
using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Canvas.Layout;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas;

/// <summary>
/// The way the fill grows: Right starts at the left edge, Up at the bottom.
/// </summary>
public enum FillDirection { Right, Left, Up, Down }

/// <summary>Shows a skin that fits any size, a picture, or with neither a plain rectangle in its colour.</summary>
public sealed class Image : Graphic, ILayoutSize
{
    /// <summary>
    /// Units around a skin for what it draws beyond its rectangle; the layer and the clip in Paint
    /// are widened by them.
    /// </summary>
    const float skinAir = 16;

    [Authored] string? _skin;
    [Authored] Sprite? _sprite;
    [Authored] bool _keepAspect = true;
    [Authored] float _fillAmount = 1;
    [Authored] FillDirection _fillDirection;

    /// <summary>
    /// Tint of the last paint, with full alpha. Met twice in a row, it counts as settled.
    /// </summary>
    SKColor paintedColor;
    /// <summary>
    /// Scale the sprite was last drawn at. 0 asks for a fresh one, even during a resize.
    /// </summary>
    float madeScale;
    /// <summary>
    /// The skin that fades away. It stays set after the fade, so IsFading looks at FadeShare too.
    /// </summary>
    string? before;
    (string? Skin, int? HidesWithin) painted;

    /// <summary>A drawing of <c>ui/panels</c>, such as <c>panel_paper</c>.</summary>
    public string? Skin { get => _skin; set => _skin = value; }

    /// <summary>A second skin on top, such as the mark of gamepad and keyboard.</summary>
    public string? Mark { get; set; }

    /// <summary>How far a skin set by <see cref="FadeTo"/> has taken the place of the one before, 0 to 1.</summary>
    public float FadeShare { get; set; } = 1;

    /// <summary>
    /// Starts a fade at share 0, and the caller has to raise FadeShare from there. Without slowly,
    /// without an earlier skin, or with the skin already shown, the share is 1 at once, which also
    /// ends a running fade.
    /// </summary>
    public void FadeTo(string skin, bool slowly)
    {
        before = slowly && _skin != skin ? _skin : null;
        FadeShare = before is null ? 1 : 0;
        _skin = skin;
    }

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (_sprite == value) return;
            _sprite = value;
            // The kept scale belonged to the old picture, and another picture may want another
            // size from the layout.
            madeScale = 0;
            CanvasLayout.Mark(Rect);
        }
    }

    /// <summary>How much of it is shown, 0 to 1.</summary>
    public float FillAmount { get => _fillAmount; set => _fillAmount = Math.Clamp(value, 0, 1); }

    public FillDirection FillDirection { get => _fillDirection; set => _fillDirection = value; }

    /// <summary>The size of the drawing, in units.</summary>
    public Vector2 NaturalSize
    {
        get
        {
            if (_sprite is null) return Vector2.Zero;
            var size = ArtLibrary.Instance.Picture(_sprite.Path).Size;
            return new Vector2(size.Width, size.Height);
        }
    }

    /// <summary>Draws a picture on another thread that will soon be shown here.</summary>
    public void Prepare(Sprite sprite)
    {
        // Size and scale are read here, before the other thread starts. The object must already
        // lie under a canvas and have its final size, since the scale is derived from both.
        var (art, scale) = (ArtLibrary.Instance, GetInParents<UICanvas>()!.ScaleFactor);
        var (width, height) = (Painter.Round(Rect.Rect.Width * scale), Painter.Round(Rect.Rect.Height * scale));
        Task.Run(() => art.Image(sprite.Path, Fit(art.Picture(sprite.Path), width, height).Scale));
    }

    float ILayoutSize.PreferredWidth => NaturalSize.X;

    float ILayoutSize.PreferredHeight => NaturalSize.Y;

    protected internal override float Margin => _skin is null ? 0 : skinAir;

    /// <summary>One colour without any gap.</summary>
    internal bool IsPlain => _skin is null && _sprite is null && Material is null && _fillAmount == 1 && ShownColor.Alpha == 255;

    /// <summary>So many pixels from its edges nothing behind it can be seen. None where something can, or where it was not painted yet.</summary>
    internal int? HidesWithin => _sprite is not null || Material is not null || _fillAmount < 1 || ShownColor.Alpha < 255 || IsFading ? null
        : _skin is null ? 0 : painted.Skin == _skin ? painted.HidesWithin : null;

    bool IsFading => before is not null && FadeShare < 1;

    /// <summary>
    /// Nested because Combine takes eight values at most.
    /// </summary>
    protected internal override int Picture =>
        HashCode.Combine(_skin, Mark, before, FadeShare, _sprite, HashCode.Combine(_fillAmount, _fillDirection, _keepAspect), ShownColor, Material?.Color);

    protected internal override void Paint(Painter painter)
    {
        if (_fillAmount <= 0 || painter.Width <= 0 || painter.Height <= 0) return;
        // A pill is not clipped, as that would cut off its round end; PaintSkin makes it shorter
        // instead.
        var isCut = _fillAmount < 1 && !IsPill;
        if (isCut) ClipToFill(painter);
        var isShaded = Material is { Kind: not MaterialKind.Tint };
        // Without bounds the layer would be as large as the screen.
        if (isShaded) painter.Canvas.SaveLayer(Bounds(painter), null);
        PaintPicture(painter);
        if (isShaded) Gradients.Cover(painter, Material!);
        if (isCut) painter.Canvas.Restore();
    }

    /// <summary>Bars with round ends grow; everything else is uncovered.</summary>
    bool IsPill => _skin is { Length: > 0 } && SkinLibrary.Instance.StretchesOneWay(_skin);

    void PaintPicture(Painter painter)
    {
        // A tint material is multiplied into the colour here; the other kinds are laid over the
        // finished picture by Paint.
        var tint = Material is { Kind: MaterialKind.Tint } material ? Multiply(ShownColor, material.Color) : ShownColor;
        if (_skin is null && _sprite is null)
        {
            painter.Canvas.DrawRect(0, 0, painter.Width, painter.Height, painter.Paint(tint));
            return;
        }
        // A colour that changes right now tints while drawing; one that stays gets a picture of its own, which is drawn faster.
        var opaque = tint.WithAlpha(255);
        // On the first paint with a new tint the picture is made white and a filter colours it; on
        // the next one with the same tint the picture itself is made in that colour. An animated
        // colour thus needs no new picture in each frame.
        var made = opaque == paintedColor ? opaque : SKColors.White;
        paintedColor = opaque;
        // The paint carries only the alpha; the colour comes from the picture or the filter.
        var paint = painter.Paint(SKColors.White.WithAlpha(tint.Alpha));
        if (made != opaque) paint.ColorFilter = SKColorFilter.CreateBlendMode(opaque, SKBlendMode.Modulate);
        if (_skin is null) PaintSprite(painter, paint, made);
        else PaintSkins(painter, paint, made);
        paint.ColorFilter = null;
    }

    void PaintSkins(Painter painter, SKPaint paint, SKColor tint)
    {
        // The old skin is drawn in full and the new one over it, so the background does not shine
        // through halfway. At a share of .5 an alpha of 255 becomes 127.
        if (IsFading) PaintSkin(before!);
        if (IsFading) paint.Color = paint.Color.WithAlpha((byte)(paint.Color.Alpha * FadeShare));
        // Kept for HidesWithin, which trusts it only while the same skin is set.
        painted = (_skin, PaintSkin(_skin!));
        if (Mark is not null) PaintSkin(Mark);

        int? PaintSkin(string name)
        {
            if (name.Length == 0) return null;
            var (width, height) = (painter.Width, painter.Height);
            if (_fillAmount < 1 && IsPill) (width, height) = Filled(width, height);
            // Y grows downwards here, so a bar that fills upwards is moved down by what it lacks.
            var top = _fillDirection == FillDirection.Up ? painter.Height - height : 0;
            var left = _fillDirection == FillDirection.Left ? painter.Width - width : 0;
            painter.Canvas.Translate(left, top);
            var skin = SkinLibrary.Instance.Get(name, width, height, painter.Scale, tint);
            skin.Draw(painter.Canvas, width, height, painter.Sampling, paint);
            painter.Canvas.Translate(-left, -top);
            return skin.HidesWithin;
        }
    }

    /// <summary>A bar is never shorter than its round ends.</summary>
    (int Width, int Height) Filled(int width, int height) => _fillDirection is FillDirection.Left or FillDirection.Right
        ? (Math.Max(Math.Min(width, height), Painter.Round(width * _fillAmount)), height)
        : (width, Math.Max(Math.Min(width, height), Painter.Round(height * _fillAmount)));

    void PaintSprite(Painter painter, SKPaint paint, SKColor tint)
    {
        var art = ArtLibrary.Instance;
        // A picture of 100 x 50 in 200 x 200 gives x 2, y 4. Keeping its aspect, scale is 2 and it
        // is centred with 50 pixels above and below; otherwise scale is 4 and the width is
        // squeezed by half.
        var (x, y, scale) = Fit(art.Picture(_sprite!.Path), painter.Width, painter.Height);
        // During a resize the old drawing is stretched, instead of making one for each size on the
        // way.
        if (madeScale == 0 || !CanvasSystem.Instance.IsResizing) madeScale = scale;
        var picture = art.Image(_sprite.Path, madeScale, tint);
        if (_keepAspect) x = y = scale;
        var left = (painter.Width - picture.Size.Width * x / madeScale) / 2;
        var top = (painter.Height - picture.Size.Height * y / madeScale) / 2;
        // Made at just this scale, it is drawn pixel for pixel at whole positions and stays sharp.
        if (madeScale == scale && MathF.Abs(x - y) < 1e-3f)
        {
            painter.Canvas.DrawImage(picture.Image, Painter.Round(left) + picture.Offset.X, Painter.Round(top) + picture.Offset.Y, painter.Sampling, paint);
            return;
        }
        (x, y) = (x / madeScale, y / madeScale);
        var target = SKRect.Create(left + picture.Offset.X * x, top + picture.Offset.Y * y, picture.Image.Width * x, picture.Image.Height * y);
        painter.Canvas.DrawImage(picture.Image, target, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    (float X, float Y, float Scale) Fit(SvgPicture picture, int width, int height)
    {
        // The smaller factor fits the picture inside; the larger one gives a stretched picture
        // enough pixels along both axes.
        var (x, y) = (width / picture.Size.Width, height / picture.Size.Height);
        return (x, y, _keepAspect ? Math.Min(x, y) : Math.Max(x, y));
    }

    SKRect Bounds(Painter painter)
    {
        var air = Margin * painter.Scale;
        return new SKRect(-air, -air, painter.Width + air, painter.Height + air);
    }

    void ClipToFill(Painter painter)
    {
        // Only the edge where the fill ends moves in; the other three keep the air. At a width of
        // 200 and a fill of .25, Right shows everything up to 50.
        var shown = Bounds(painter);
        var width = painter.Width * _fillAmount;
        var height = painter.Height * _fillAmount;
        switch (_fillDirection)
        {
            case FillDirection.Right: shown.Right = width; break;
            case FillDirection.Left: shown.Left = painter.Width - width; break;
            case FillDirection.Up: shown.Top = painter.Height - height; break;
            default: shown.Bottom = height; break;
        }
        painter.Canvas.Save();
        painter.Canvas.ClipRect(shown);
    }

    /// <summary>
    /// Channels count as shares of 255, so 255 leaves the other colour's channel as it is.
    /// </summary>
    static SKColor Multiply(SKColor a, SKColor b) =>
        new((byte)(a.Red * b.Red / 255), (byte)(a.Green * b.Green / 255), (byte)(a.Blue * b.Blue / 255), (byte)(a.Alpha * b.Alpha / 255));
}
