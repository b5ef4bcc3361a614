using SkiaSharp;
using Zentoria.Engine.World;
using Zentoria.Engine.World.People;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>Everybody whose looks are written in the lists beside the drawings: <c>people/tome</c>.</summary>
public sealed class CastTable : DataAsset, IAssetFolder
{
    // Drawn apart, and worn by everybody.
    const string shadow = "shadow";
    const string player = "player";

    [Authored] PersonNames _names = null!;
    [Authored] SkinSavedDataHolder _playerSkin = null!;
    [Authored] Murmur[] _murmurs = [];

    /// <summary>The player looks as they are dressed now.</summary>
    public DataAsset? Find(string name) => WorldSystem.Instance.People.Look(name) is { } look
        ? new NPCData(name, NameOf(name), name == player ? _playerSkin.Skin : SkinOf(name, look), MurmurOf(PersonCatalog.PersonOf(name)))
        : null;

    /// <summary>Passers-by and people without a name of their own, called as the place calls them.</summary>
    public NPCData Somebody(string key, GameText name, string looksAs, float? size = null) =>
        new(key, name, WorldSystem.Instance.People.Look(looksAs) is { } look ? SkinOf(looksAs, look, size) : new CharacterSkin(), MurmurOf(key));

    /// <summary>Nobody in particular, unless they have a name after all: in a scene they may speak.</summary>
    public NPCData PasserBy(string look, float? size = null) => Somebody(look, NameOf(look), look, size);

    GameText NameOf(string look) => _names.NameOf(PersonCatalog.PersonOf(look)) ?? GameText.FromText("");

    Murmur? MurmurOf(string person) => Array.Find(_murmurs, x => x.People.Contains(person));

    static CharacterSkin SkinOf(string name, PersonLook look, float? size = null)
    {
        var skin = new CharacterSkin { Size = size ?? look.Size };
        foreach (var layer in look.Layers)
        {
            if (layer.Category == shadow) continue;
            if (ElementOf(layer) is { } element)
                skin.SkinElements.Add(new CharacterSkinPart(element, layer.Tint ?? SKColors.White, layer.SecondTint ?? SKColors.White));
            else ContentLibrary.Current.Report(new ContentException("art/people/cast.tsv or passers_by.tsv", WrongPart(name, layer)));
        }
        return skin;
    }

    static SkinElementData? ElementOf(PersonLayer layer)
    {
        var isInList = WorldSystem.Instance.People.Element(layer.Category, layer.Element) is not null;
        return ContentLibrary.Current.Find<SkinElementData>("skins/elements/" + (isInList ? layer.Element : $"{layer.Category}_{layer.Element}"));
    }

    static string WrongPart(string name, PersonLayer layer) => $"{name} wears '{layer.Element}', but there is no such {layer.Category}."
        + ContentException.Suggest(layer.Element, WorldSystem.Instance.People.Elements.Where(x => x.Category == layer.Category).Select(static x => x.Name));
}
