using Zentoria.Interface.SceneLoading;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Minigames;

public sealed class MinigameData : DataAsset, IKey
{
    [Authored] string _key = "";
    [Authored] Sprite? _image = null;
    [Authored] SceneReference _scene = null!;
    [Authored] GameText _name = new();
    [Authored] bool _isOptional = false;
    [Authored] bool _isHigherScoreBest = true;

    public string Key => _key;
    public Sprite? Image => _image;
    public new GameText Name => _name;

    /// <summary>Whether commands that open what the story needs leave it alone.</summary>
    public bool IsOptional => _isOptional;
    public bool IsHigherScoreBest => _isHigherScoreBest;
    public string ScenePath => _scene.Path;
}

/// <summary>Every minigame.</summary>
public sealed class MinigameDataList : StaticDataHolder<MinigameData[]>
{
    public MinigameData? Get(string key) => Array.Find(Value, x => x.Key == key);
}

/// <summary>The minigame that the views beneath it show.</summary>
public sealed class MinigameDataContainer : ReactivePropertyDataContainer<MinigameData?>;
