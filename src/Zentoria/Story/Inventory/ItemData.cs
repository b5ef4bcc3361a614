using Zentoria.Story.Talks;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Inventory;

/// <summary>Something the player can carry.</summary>
public sealed class ItemData : DataAsset, IKey
{
    [Authored] string _key = "";
    [Authored] Sprite? _sprite = null;
    [Authored] Sprite? _laterSprite = null;
    [Authored] string[] _laterWhen = [];
    [Authored] int _stackLimit = 1;
    [Authored] GameText _name = new();
    [Authored] GameText _description = new();
    [Authored] bool _cannotBeGiven = false;

    public string Key => _key;
    public Sprite? Sprite => _laterSprite is not null && StoryConditions.Instance.IsTrue(_laterWhen) ? _laterSprite : _sprite;
    public int StackLimit => _stackLimit;
    public new GameText Name => _name;
    public GameText Description => _description;
    public bool Stackable => _stackLimit > 1;
    public bool IsDescriptionOnlyAudio => _description.OnlyAudioText;

    /// <summary>Whoever is given it admires it and hands it back.</summary>
    public bool KeepInInventoryAfterGiving => _cannotBeGiven;
}

/// <summary>Everything there is to carry.</summary>
public sealed class ItemCatalog : StaticDataHolder<ItemData[]>
{
    public ItemData? Get(string key) => Array.Find(Value, x => x.Key == key);

    public bool Exist(string key) => Get(key) is not null;
}

/// <summary>The item that a popup tells about.</summary>
public sealed class ItemDataReactiveVariable : ReactiveVariable<ItemData?>;
