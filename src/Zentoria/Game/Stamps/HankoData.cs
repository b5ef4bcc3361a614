using Zentoria.Toolkit.Texts;

namespace Zentoria.Game.Stamps;

/// <summary>A stamp that lies somewhere on the way. Saves know it by its key.</summary>
public sealed class HankoData : DataAsset
{
    [Authored] string _key = "";
    [Authored] Sprite? _image = null;
    [Authored] GameText _description = new();

    public string Key => _key;
    public Sprite? Image => _image;
    public GameText Description => _description;
}

/// <summary>Every stamp of the game, in the order of the way.</summary>
public sealed class HankoDataList : StaticDataHolder<HankoData[]>;
