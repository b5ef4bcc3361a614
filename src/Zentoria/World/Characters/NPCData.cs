using Zentoria.Engine.World.People;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>Somebody of the world: name, voice and looks.</summary>
public class NPCData : DataAsset, IKey
{
    [Authored] string _key = "";
    [Authored] GameText _npcName = new();
    [Authored] CharacterSkin _characterSkin = new();
    [Authored] NPCType? _type = null;

    public NPCData() { }

    public NPCData(string key, GameText name, CharacterSkin skin, Murmur? murmur = null) =>
        (_key, _npcName, _characterSkin, Murmur) = (key, name, skin, murmur);

    public virtual string Key => _key;
    public GameText DisplayName => _npcName;
    /// <summary>Without one of their own they have that of the text.</summary>
    public Murmur? Murmur { get; }
    public float Pitch => Murmur?.Pitch ?? 1;
    public NPCType? Type => _type;
    public PersonExpression Expression { get; private init; }
    /// <summary>What is seen of an animal, or of somebody who hides, in place of a face.</summary>
    public Sprite? Drawing { get; set; }

    public virtual CharacterSkin GetSkin() => _characterSkin;

    /// <summary>The same person with another face.</summary>
    public NPCData Feeling(PersonExpression expression) =>
        new(Key, DisplayName, GetSkin(), Murmur) { _type = Type, Expression = expression, Drawing = Drawing };
}

/// <summary>A kind of people, who take presents alike.</summary>
public sealed class NPCType : DataAsset;

public sealed class NPCDataList : StaticDataHolder<NPCData[]>;

public sealed class NPCDataContainer : AssetDataContainer<NPCData>;

/// <summary>Who is shown at present, such as the speaker of a dialogue.</summary>
public sealed class NPCReactiveDataContainer : ReactivePropertyDataContainer<NPCData?>;
