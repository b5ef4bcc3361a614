using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Features;

public sealed class FeatureUnlocker : TriggerableAction
{
    [Authored] FeatureData _feature = null!;
    [Authored] FeaturesSavedDataHolder _featureSaveData = null!;

    public override void Trigger(SceneObject? source) => UnlockFeature();

    public override bool HasNoEffect() => IsAlreadyUnlocked();

    public void UnlockFeature() => _featureSaveData.UnlockFeature(_feature, save: true);

    public bool IsAlreadyUnlocked() => _featureSaveData.IsFeatureUnlocked(_feature);
}
