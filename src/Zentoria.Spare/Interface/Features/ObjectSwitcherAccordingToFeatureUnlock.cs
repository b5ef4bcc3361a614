using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Features;

public sealed class ObjectSwitcherAccordingToFeatureUnlock : CompletionSwitcher
{
    [Authored] FeatureData _feature = null!;
    [Authored] FeaturesSavedDataHolder _savedData = null!;
    [Authored] bool _listenToFeatureUnlock = false;

    protected override bool IsCompleted => _savedData.IsFeatureUnlocked(_feature);

    protected override Observable<Unit> Completion =>
        _listenToFeatureUnlock ? _savedData.OnFeatureUnlocked.Where(x => x == _feature).AsUnitObservable() : Observable.Empty<Unit>();
}
