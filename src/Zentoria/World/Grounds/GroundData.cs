using Zentoria.Toolkit.Audio;

namespace Zentoria.World.Grounds;

/// <summary>How a kind of ground sounds underfoot.</summary>
public sealed class GroundData : DataAsset
{
    [Authored] GameSound? _sound = null;
    [Authored] GameSound? _otherFoot = null;

    public GameSound? StepSound => _sound;
    public GameSound? OtherStepSound => _otherFoot ?? _sound;
    public float StepVolume => _sound?.Volume ?? 1;
}

public sealed class GroundDataContainer : AssetDataContainer<GroundData>;
