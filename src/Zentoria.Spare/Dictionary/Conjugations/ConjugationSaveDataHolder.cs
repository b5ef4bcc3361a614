using Zentoria.Toolkit.Triggers;

namespace Zentoria.Dictionary.Conjugations;

public sealed class ConjugationFormUnlocker : TriggerableAction
{
    [Authored] ConjugationSaveDataHolder _saveData = null!;
    [Authored] UnlockableConjugationForm _conjugationFormData = null!;

    public override void Trigger(SceneObject? source) => _saveData.Unlock(_conjugationFormData, save: true);

    public override bool HasNoEffect() => _saveData.IsUnlocked(_conjugationFormData);
}

/// <summary>Shows one object until the player has learnt a form, and another from then on.</summary>
public sealed class ObjectSwitcherAccordingToSecretUnlock : CompletionSwitcher
{
    [Authored] UnlockableConjugationForm _form = null!;
    [Authored] ConjugationSaveDataHolder _savedData = null!;

    protected override bool IsCompleted => _savedData.IsUnlocked(_form);

    protected override Observable<Unit> Completion => _savedData.OnUnlocked.Where(x => x == _form).AsUnitObservable();
}
