using SkiaSharp;

namespace Zentoria.World.Skins;

/// <summary>One layer of somebody's looks: what is worn, in which colour.</summary>
public sealed class CharacterSkinPart
{
    const float equalColors = 9.99999944e-11f;

    [Authored] SkinElementData? _skin;
    [Authored] SKColorF _color = SKColors.White;
    /// <summary>Only people of the story have a trimming of their own.</summary>
    [Authored] SKColorF? _secondColor = null;

    readonly Subject<SKColorF> colorChanged = new();
    readonly Subject<SkinElementData?> skinChanged = new();

    public CharacterSkinPart() { }

    public CharacterSkinPart(SkinElementData? skin, SKColorF color, SKColorF? secondColor = null) => (_skin, _color, _secondColor) = (skin, color, secondColor);

    public CharacterSkinPart(CharacterSkinPart other) : this(other._skin, other._color, other._secondColor) { }

    public SKColorF Color => _color;
    public SKColorF? SecondColor => _secondColor;

    public SkinElementData? GetSkin() => _skin;

    public SKColorF GetColor() => _color;

    public Observable<SkinElementData?> SkinChanged() => skinChanged;

    public Observable<SKColorF> ColorChanged() => colorChanged;

    public void SetSkin(SkinElementData? element)
    {
        if (_skin == element) return;
        _skin = element;
        _secondColor = null;
        NotifySkinChange();
    }

    public void SetColor(SKColorF color)
    {
        var isSame = AreEqual(_color, color);
        _color = color;
        if (!isSame) colorChanged.OnNext(color);
    }

    public void NotifySkinChange() => skinChanged.OnNext(_skin);

    public bool IsSameAs(CharacterSkinPart other) => _skin == other._skin && AreEqual(_color, other._color);

    public static bool AreEqual(SKColorF a, SKColorF b) =>
        Vector4.DistanceSquared(new(a.Red, a.Green, a.Blue, a.Alpha), new(b.Red, b.Green, b.Blue, b.Alpha)) < equalColors;
}
