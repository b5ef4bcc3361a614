using Zentoria.Toolkit.Triggers;

namespace Zentoria.Dictionary.Conjugations;

/// <summary>Shows one object until the player has learnt a form, and another from then on.</summary>
public sealed class ObjectSwitcherAccordingToSecretUnlock : CompletionSwitcher
{
    [Authored] UnlockableConjugationForm _form = null!;
    [Authored] ConjugationSaveDataHolder _savedData = null!;

    protected override bool IsCompleted => _savedData.IsUnlocked(_form);

    protected override Observable<Unit> Completion => _savedData.OnUnlocked.Where(x => x == _form).AsUnitObservable();
}
