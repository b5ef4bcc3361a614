using Zentoria.Engine.World;

namespace Zentoria.World.Skins;

public enum SkinOwnership { Anybody, FromTheStart, Found }

/// <summary>Things to wear: those written down here, then those of the table that players own in this way.</summary>
public sealed class SkinCollectionDataHolder : StaticDataHolder<SkinElementData[]>
{
    const string table = "skins/elements/";

    [Authored] Optional<SkinOwnership> _ofTheTable = default;

    SkinElementData[]? all;

    public override SkinElementData[] Value => all ??= [.. base.Value ?? [], .. FromTable()];

    public SkinElementData[] GetSkinElements(BodyElement bodyElement) => Array.FindAll(Value, x => x.BodyElement == bodyElement);

    public SkinElementData[] GetSkinElements(BodyElementsCategory category) => Array.FindAll(Value, x => category.Contains(x.BodyElement));

    public SkinElementData? GetSkinElement(string key) => Array.Find(Value, x => x.Key == key);

    IEnumerable<SkinElementData> FromTable()
    {
        if (!_ofTheTable.TryGet(out var ownership)) return [];
        return WorldSystem.Instance.People.Elements
            .Where(x => ownership switch
            {
                SkinOwnership.FromTheStart => x.FromTheStart,
                SkinOwnership.Found => x is { FromTheStart: false, Found: not "" },
                _ => true,
            })
            .Select(static x => ContentLibrary.Current.Get<SkinElementData>(table + x.Name));
    }
}
