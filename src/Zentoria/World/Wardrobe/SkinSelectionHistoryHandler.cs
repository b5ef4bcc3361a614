using Zentoria.World.Skins;

namespace Zentoria.World.Wardrobe;

/// <summary>Remembers the looks since the wardrobe was opened, the present one last.</summary>
public sealed class SkinSelectionHistoryHandler : Component
{
    const int LimitHistorySize = 30;
    const float ThrottleSeconds = .2f;

    readonly SerialDisposable _disposable = new();
    readonly LinkedList<CharacterSkin> _history = [];
    readonly ObservableValue<int> _historyCountProperty = new();

    [Authored] SkinSavedDataHolder _skinSavedData = null!;

    public ReadOnlyValue<int> HistoryCountProperty => _historyCountProperty;

    public void TakeSnapshot()
    {
        _history.AddLast(_skinSavedData.Skin.Clone());
        if (_history.Count > LimitHistorySize) _history.RemoveFirst();
        PublishCount();
    }

    public void ClearHistory()
    {
        _history.Clear();
        PublishCount();
    }

    /// <summary>The look before is remembered anew as soon as it has rested.</summary>
    public void RollbackToPreviousState(bool save)
    {
        if (_history.Count < 2) return;
        _history.RemoveLast();
        var previous = _history.Last!.Value;
        _history.RemoveLast();
        _skinSavedData.SetSkin(previous, save);
        PublishCount();
    }

    protected override void OnCreated() => _disposable.AddTo(this);

    protected override void OnEnabled()
    {
        ClearHistory();
        TakeSnapshot();
        _disposable.Disposable = _skinSavedData.OnSkinChanged().Debounce(TimeSpan.FromSeconds(ThrottleSeconds)).Subscribe(_ => TakeSnapshot());
    }

    protected override void OnDisabled()
    {
        ClearHistory();
        _disposable.Disposable = null;
    }

    void PublishCount() => _historyCountProperty.SetValue(_history.Count);
}
