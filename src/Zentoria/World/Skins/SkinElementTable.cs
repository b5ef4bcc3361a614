using SkiaSharp;
using Zentoria.Engine.World;
using Zentoria.Engine.World.People;
using Zentoria.Toolkit.Texts;

namespace Zentoria.World.Skins;

/// <summary>
/// Everything people can wear, made of the lists beside the drawings and found as <c>skins/elements/crop</c>. Faces are in no
/// list, since everybody has one: <c>skins/elements/eyes_round</c>.
/// </summary>
public sealed class SkinElementTable : DataAsset, IAssetFolder
{
    [Authored] BodyElement[] _bodyElements = [];

    static PersonCatalog People => WorldSystem.Instance.People;

    public DataAsset? Find(string name)
    {
        if (People.Elements.FirstOrDefault(x => x.Name == name) is { } element) return Make(element);
        var slot = _bodyElements.FirstOrDefault(x => name.StartsWith(x.Key + "_", StringComparison.Ordinal));
        if (slot is null) return null;
        var drawing = name[(slot.Key.Length + 1)..];
        return ArtLibrary.Instance.Exists($"people/skins/{slot.Key}/{drawing}/down_1") ? new SkinElementData(name, slot.GameText, slot, drawing, []) : null;
    }

    public BodyElement? SlotOf(string category) => Array.Find(_bodyElements, x => x.Key == category);

    SkinElementData Make(PersonElement element) =>
        new(element.Name, GameText.Parse("Clothes/" + element.Name), SlotOf(element.Category)!, element.Name, HiddenBy(element))
        {
            Color = element.Tint ?? SKColors.White,
            SecondColor = element.SecondTint is { } second ? (SKColorF)second : null,
        };

    BodyElement[] HiddenBy(PersonElement element) => [.. element.Hides.Split('+', ' ').Select(SlotOf).OfType<BodyElement>()];
}
