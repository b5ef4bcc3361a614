using Zentoria.Engine.World.People;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>Somebody of the world: name, voice and looks.</summary>
public class NPCData : DataAsset, IKey
{
    [Authored] string _key = "";
    [Authored] GameText _npcName = new();
    [Authored] float _pitch = 1;
    [Authored] CharacterSkin _characterSkin = new();
    [Authored] NPCType? _type = null;

    public NPCData() { }

    public NPCData(string key, GameText name, CharacterSkin skin, float pitch = 1) =>
        (_key, _npcName, _characterSkin, _pitch) = (key, name, skin, pitch);

    public virtual string Key => _key;
    public GameText DisplayName => _npcName;
    public float Pitch => _pitch;
    public NPCType? Type => _type;
    public PersonExpression Expression { get; private init; }

    public virtual CharacterSkin GetSkin() => _characterSkin;

    /// <summary>The same person with another face.</summary>
    public NPCData Feeling(PersonExpression expression) => new(Key, DisplayName, GetSkin(), Pitch) { _type = Type, Expression = expression };
}

/// <summary>A kind of people, who take presents alike.</summary>
public sealed class NPCType : DataAsset;

public sealed class NPCDataList : StaticDataHolder<NPCData[]>;

public sealed class NPCDataContainer : AssetDataContainer<NPCData>;

/// <summary>Who is shown at present, such as the speaker of a dialogue.</summary>
public sealed class NPCReactiveDataContainer : ReactivePropertyDataContainer<NPCData?>;
