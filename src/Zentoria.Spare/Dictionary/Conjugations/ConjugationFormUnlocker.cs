using Zentoria.Toolkit.Triggers;

namespace Zentoria.Dictionary.Conjugations;

public sealed class ConjugationFormUnlocker : TriggerableAction
{
    [Authored] ConjugationSaveDataHolder _saveData = null!;
    [Authored] UnlockableConjugationForm _conjugationFormData = null!;

    public override void Trigger(SceneObject? source) => _saveData.Unlock(_conjugationFormData, save: true);

    public override bool HasNoEffect() => _saveData.IsUnlocked(_conjugationFormData);
}
