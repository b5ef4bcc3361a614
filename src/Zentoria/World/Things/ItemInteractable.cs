using Zentoria.Interface.Screens;
using Zentoria.Story.Inventory;

namespace Zentoria.World.Things;

/// <summary>An item lying about, of which one reads in a popup.</summary>
public sealed class ItemInteractable : WorldInteractable
{
    [Authored] ItemData _item = null!;
    [Authored] ItemDataReactiveVariable _currentItemVariable = null!;
    [Authored] UIScreen _popupInfoScreen = null!;

    protected override Observable<Unit> Interact()
    {
        _currentItemVariable.SetValue(_item);
        _popupInfoScreen.OpenWithReplace();
        return _popupInfoScreen.IsInStack.Changes.Where(static x => !x).Take(1).AsUnitObservable();
    }

    public override void CancelInteraction() => _popupInfoScreen.Close();
}
