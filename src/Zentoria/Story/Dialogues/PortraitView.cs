using Zentoria.Engine.Canvas;
using Zentoria.Engine.World;
using Zentoria.Engine.World.People;

namespace Zentoria.Story.Dialogues;

/// <summary>
/// Shows who speaks: a drawing, or for a sprite such as <c>cast/tome/happy</c> that person's face, made of layers.
/// </summary>
[Requires(typeof(TextureImage))]
public sealed class PortraitView : Component
{
    const string cast = "cast/";

    TextureImage image = null!;

    protected override void OnCreated()
    {
        image = Get<TextureImage>()!;
        GetInParents<ReactiveSpriteDataContainer>()!.Property.Subscribe(Show).AddTo(this);
    }

    void Show(Sprite? sprite)
    {
        image.Enabled = sprite is not null;
        if (sprite is not null) image.Texture = sprite.Path.StartsWith(cast) ? Face(sprite.Path[cast.Length..]) : ArtLibrary.Instance.Image(sprite.Path, Side / 128).Image;
    }

    SkiaSharp.SKImage? Face(string name)
    {
        var parts = name.Split('/');
        var world = WorldSystem.Instance;
        if (world.People.Look(parts[0]) is not { } look) return null;
        var expression = parts.Length > 1 ? Enum.Parse<PersonExpression>(parts[1], ignoreCase: true) : PersonExpression.Calm;
        return world.Sprites.Portrait(look, expression, Side).Image;
    }

    float Side => ((RectTransform)Transform).Width * MathF.Max(0.5f, Transform.LossyScale.X);
}
