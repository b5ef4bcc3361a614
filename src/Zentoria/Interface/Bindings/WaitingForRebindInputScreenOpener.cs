using Zentoria.Input.Bindings;
using Zentoria.Interface.Screens;

namespace Zentoria.Interface.Bindings;

/// <summary>A screen is open for as long as a control is awaited; closing it ends the wait.</summary>
public sealed class WaitingForRebindInputScreenOpener : Component
{
    [Authored] CurrentBindingDataHolder _data = null!;
    [Authored] UIScreen _screen = null!;

    protected override void OnStart()
    {
        _data.CurrentAction.Subscribe(x => Show(x is not null)).AddTo(this);
        _screen.IsInStack.Changes.Where(static isOpen => !isOpen).Subscribe(_ => _data.FinishBinding()).AddTo(this);
    }

    void Show(bool isAwaited)
    {
        if (isAwaited) _screen.Open();
        else _screen.Close();
    }
}
