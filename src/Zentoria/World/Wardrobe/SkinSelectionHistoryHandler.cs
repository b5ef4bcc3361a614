using Zentoria.World.Skins;

namespace Zentoria.World.Wardrobe;

/// <summary>Remembers the looks since the wardrobe was opened, the present one last.</summary>
public sealed class SkinSelectionHistoryHandler : Component
{
    const int limitHistorySize = 30;
    const float throttleSeconds = .2f;

    readonly SerialDisposable disposable = new();
    readonly LinkedList<CharacterSkin> history = [];
    readonly ObservableValue<int> historyCountProperty = new();

    [Authored] SkinSavedDataHolder _skinSavedData = null!;

    public ReadOnlyValue<int> HistoryCountProperty => historyCountProperty;

    public void TakeSnapshot()
    {
        // Whoever picks what they wear already has nothing to undo.
        if (history.Last?.Value.IsSameAs(_skinSavedData.Skin) == true) return;
        history.AddLast(_skinSavedData.Skin.Clone());
        if (history.Count > limitHistorySize) history.RemoveFirst();
        PublishCount();
    }

    public void ClearHistory()
    {
        history.Clear();
        PublishCount();
    }

    public void RollbackToPreviousState(bool save)
    {
        // The present look may not have rested yet.
        TakeSnapshot();
        if (history.Count < 2) return;
        history.RemoveLast();
        _skinSavedData.SetSkin(history.Last!.Value, save);
        PublishCount();
    }

    protected override void OnCreated() => disposable.AddTo(this);

    protected override void OnEnabled()
    {
        ClearHistory();
        TakeSnapshot();
        disposable.Disposable = _skinSavedData.OnSkinChanged().Debounce(TimeSpan.FromSeconds(throttleSeconds)).Subscribe(_ => TakeSnapshot());
    }

    protected override void OnDisabled()
    {
        ClearHistory();
        disposable.Disposable = null;
    }

    void PublishCount() => historyCountProperty.SetValue(history.Count);
}
