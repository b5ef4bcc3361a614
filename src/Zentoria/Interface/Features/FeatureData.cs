using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Features;

/// <summary>A part of the game that opens as the story goes on.</summary>
public sealed class FeatureData : DataAsset, IKey
{
    [Authored] string _key = "";
    [Authored] GameText _featureText = new();
    [Authored] bool _isOptional = false;

    public string Key => _key;

    /// <summary>The name that the player reads when the feature opens.</summary>
    public GameText FeatureText => _featureText;

    /// <summary>Whether commands that open what the story needs leave it alone.</summary>
    public bool IsOptional => _isOptional;
}

/// <summary>Every feature of the game.</summary>
public sealed class FeatureDataList : StaticDataHolder<FeatureData[]>;
