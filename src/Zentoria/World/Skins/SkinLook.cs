using SkiaSharp;
using Zentoria.Engine.World.People;

namespace Zentoria.World.Skins;

/// <summary>What is drawn of a skin: the whole person, so that it is one picture however much is worn.</summary>
public static class SkinLook
{
    // Brows are darker than the hair they belong to.
    static readonly SKColorF browInk = new SKColor(0x2B, 0x2A, 0x33);
    const float browDarkness = .4f;

    public static PersonLook ToLook(this CharacterSkin skin) => new(
        skin.SkinElements.Where(x => x.GetSkin() is { } worn && !worn.IsEmpty() && !skin.ShouldBeHidden(worn)).Select(x => ToLayer(x, skin)), skin.Size);

    static PersonLayer ToLayer(CharacterSkinPart part, CharacterSkin skin)
    {
        var worn = part.GetSkin()!;
        var second = part.SecondColor ?? worn.SecondColor ?? (worn.BodyElement!.Key == "eyes" ? Brows(skin) : null);
        return new PersonLayer(worn.BodyElement!.Key, worn.Drawing, (SKColor)part.Color, second is { } color ? (SKColor)color : null);
    }

    static SKColorF? Brows(CharacterSkin skin) =>
        skin.SkinElements.Find(static x => x.GetSkin()?.BodyElement?.Key == "hair") is { } hair ? Blend(hair.Color, browInk, browDarkness) : browInk;

    static SKColorF Blend(SKColorF a, SKColorF b, float share) =>
        new(a.Red + (b.Red - a.Red) * share, a.Green + (b.Green - a.Green) * share, a.Blue + (b.Blue - a.Blue) * share);
}
