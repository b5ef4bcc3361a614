using SkiaSharp;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Directions;

namespace Zentoria.World.Skins;

/// <summary>One thing to wear. Without drawings it stands for nothing worn in its place.</summary>
public class SkinElementData : DataAsset, IKey
{
    // Standing, one foot in front, standing, the other foot.
    static readonly int[] columns = [0, 1, 0, 2];

    [Authored] string _key = "";
    [Authored] GameText _displayName = new();
    [Authored] BodyElement? _bodyElement;
    [Authored] SKColorF _color = SKColors.White;
    [Authored] SKColorF? _secondColor;
    [Authored] Sprite[] _down = [];
    [Authored] Sprite[] _right = [];
    [Authored] Sprite[] _up = [];
    [Authored] Sprite[] _left = [];
    [Authored] BodyElement[] _overrideElements = [];
    [Authored] Sprite? _overridePreviewSprite = null;

    public SkinElementData() { }

    /// <param name="drawing">Its folder among the drawings of its place.</param>
    public SkinElementData(string key, GameText displayName, BodyElement bodyElement, string drawing, BodyElement[] hides)
    {
        (_key, _displayName, _bodyElement, _overrideElements, Drawing) = (key, displayName, bodyElement, hides, drawing);
        (_down, _right, _up) = (Steps("down"), Steps("right"), Steps("up"));

        Sprite[] Steps(string direction) =>
            [.. Enumerable.Range(1, 3).Select(step => new Sprite($"people/skins/{bodyElement.Key}/{drawing}/{direction}_{step}"))];
    }

    public string Drawing { get; } = "";

    public virtual string Key => _key;
    public GameText DisplayName => _displayName;
    public BodyElement? BodyElement => _bodyElement;

    /// <summary>The colour it is found in.</summary>
    public SKColorF Color { get => _color; init => _color = value; }

    /// <summary>Of its trimming; the player chooses the first colour only.</summary>
    public SKColorF? SecondColor { get => _secondColor; init => _secondColor = value; }

    public BodyElement[] GetOverridedElements() => _overrideElements;

    public bool IsEmpty() => _down.Length == 0;

    public int GetSortOrder() => IsEmpty() ? 0 : _bodyElement!.SortOrder;

    public Sprite? GetPreviewSprite() => _overridePreviewSprite ?? _down.FirstOrDefault();

    /// <summary>Whether the drawings of the right are shown mirrored.</summary>
    public bool ShouldFlip(Direction2D direction) => direction == Direction2D.Left && _left.Length == 0;

    public Sprite[]? GetSprites(Direction2D direction) => direction switch
    {
        Direction2D.Up => _up,
        Direction2D.Down => _down,
        Direction2D.Left => ShouldFlip(direction) ? _right : _left,
        Direction2D.Right => _right,
        _ => null,
    };

    public virtual Sprite? GetSprite(Direction2D direction, int frame) => GetSprites(direction) switch
    {
        null or [] => null,
        [var only] => only,
        var sprites => sprites[columns[frame % columns.Length]],
    };
}
