using SkiaSharp;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Core;
using Zentoria.Engine.Text;

namespace Zentoria.Engine.Canvas.Looks;

/// <summary>The icons of <c>ui/icons</c> within texts; a name with '/' is the path of any other drawing.</summary>
sealed class IconSprites : AppWide<IconSprites>, ITextSprites
{
    readonly Dictionary<string, TextSprite?> known = [];
    readonly SKPaint paint = new();
    readonly Dictionary<string, string> paths = [];

    /// <summary>Gives a drawing another name.</summary>
    public void Name(string name, Sprite sprite) => paths[name] = sprite.Path;

    public TextSprite? Find(string name)
    {
        if (known.TryGetValue(name, out var sprite)) return sprite;
        var path = PathOf(name);
        if (!ArtLibrary.Instance.Exists(path)) return known[name] = null;
        var size = ArtLibrary.Instance.Picture(path).Size;
        return known[name] = new TextSprite(size.Width / size.Height, new Sprite(path).TakesColor);
    }

    public void Draw(SKCanvas canvas, string name, SKRect bounds, SKColor color)
    {
        if (Find(name) is not { } sprite) return;
        var path = PathOf(name);
        var pixels = canvas.TotalMatrix.ScaleY;
        var scale = bounds.Height * pixels / ArtLibrary.Instance.Picture(path).Size.Height;
        var image = ArtLibrary.Instance.Image(path, scale, sprite.TakesTextColor ? color.WithAlpha(255) : SKColors.White);
        paint.Color = SKColors.White.WithAlpha(color.Alpha);
        var place = SKRect.Create(bounds.Left + image.Offset.X / pixels, bounds.Top + image.Offset.Y / pixels, image.Image.Width / pixels,
            image.Image.Height / pixels);
        canvas.DrawImage(image.Image, place, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    string PathOf(string name)
    {
        if (paths.TryGetValue(name, out var path)) return path;
        return paths[name] = name.Contains('/') ? name : "ui/icons/" + FileNameOf(name);
    }

    /// <summary>Texts may also write <c>ArrowLeft</c> or <c>Arrow_Left</c> for <c>arrow_left</c>.</summary>
    static string FileNameOf(string name) =>
        string.Concat(name.Select((x, i) => char.IsUpper(x) ? (i > 0 && name[i - 1] != '_' ? "_" : "") + char.ToLowerInvariant(x) : x.ToString()));
}
