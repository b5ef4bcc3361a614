using Zentoria.Engine.Canvas;
using Zentoria.Engine.World;
using Zentoria.Engine.World.People;
using Zentoria.Interface.Widgets;

namespace Zentoria.Story.Dialogues;

/// <summary>
/// Shows what is spoken with: a drawing, or for a sprite such as <c>cast/tome/happy</c> that person's face, made of layers.
/// </summary>
public sealed class PortraitView : Component
{
    const string cast = "cast/";

    [Authored] Image _thing = null!;
    [Authored] PortraitImage _face = null!;

    protected override void OnCreated() => GetInParents<ReactiveSpriteDataContainer>()!.Property.Subscribe(Show).AddTo(this);

    void Show(Sprite? sprite)
    {
        var isFace = sprite is not null && sprite.Path.StartsWith(cast, StringComparison.Ordinal);
        _thing.Enabled = sprite is not null && !isFace;
        _face.Enabled = isFace;
        if (!isFace) _thing.Sprite = sprite;
        else ShowFace(sprite!.Path[cast.Length..].Split('/'));
    }

    void ShowFace(string[] name)
    {
        _face.Look = WorldSystem.Instance.People.Look(name[0]);
        _face.Expression = name.Length > 1 ? Enum.Parse<PersonExpression>(name[1], ignoreCase: true) : PersonExpression.Calm;
    }
}
