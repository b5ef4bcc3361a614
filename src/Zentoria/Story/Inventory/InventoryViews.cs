using Zentoria.Interface.Navigation;
using Zentoria.Interface.Widgets;

namespace Zentoria.Story.Inventory;

/// <summary>Tells about the stack that is chosen; its object is there while one is.</summary>
[Requires(typeof(ModelContainer))]
public sealed class CurrentInventoryItemModelSetter : Component
{
    [Authored] InventoryItemReactiveVariable _selectedItem = null!;

    ModelContainer modelContainer = null!;

    protected override void OnCreated() => modelContainer = Get<ModelContainer>()!;

    protected override void OnStart() => _selectedItem.Property.Subscribe(stack =>
    {
        Object.Active = stack is not null;
        if (stack is not null) modelContainer.SetValue(InventoryItemDetailsViewModel.From(stack));
    }).AddTo(this);
}

[Requires(typeof(ModelContainer))]
public sealed class CurrentItemDataModelSetter : Component
{
    [Authored] ItemDataReactiveVariable _selectedItem = null!;

    ModelContainer modelContainer = null!;

    protected override void OnCreated() => modelContainer = Get<ModelContainer>()!;

    protected override void OnStart() => _selectedItem.Property.Subscribe(item =>
    {
        Object.Active = item is not null;
        if (item is not null) modelContainer.SetValue(new ItemDataViewModel(item));
    }).AddTo(this);
}

public sealed class DisplayWhenInventoryIsNotEmpty : WidgetWithContent
{
    [Authored] InventorySaveDataHolder _inventorySavedData = null!;

    protected override void OnEnabled() => Show(_inventorySavedData.NItems > 0);
}

public sealed class ChosenItemImage : BasicImage
{
    [Authored] InventoryItemReactiveVariable _selectedItem = null!;

    protected override void OnStart() => _selectedItem.Property.Subscribe(stack => SetSprite(stack?.ItemData.Sprite)).AddTo(this);
}

/// <summary>For what can be done with one thing only: its object is there while that is chosen.</summary>
public sealed class EnablerForChosenItem : Component
{
    [Authored] ItemData _item = null!;
    [Authored] InventoryItemReactiveVariable _selectedItem = null!;

    protected override void OnStart() => _selectedItem.Property.Subscribe(stack => Object.Active = stack?.ItemData == _item).AddTo(this);
}

/// <summary>
/// A second press on the chosen thing leads on to what can be done with it. By the arrows alone one would pass, and so choose, whatever
/// lies between.
/// </summary>
public sealed class ChosenItemActionsSelector : Component
{
    [Authored] InventoryItemReactiveVariable _selectedItem = null!;

    InventoryItem? last;

    protected override void OnEnabled()
    {
        last = null;
        _selectedItem.Property.Changes.Subscribe(Choose).AddToEnabled(this);
    }

    void Choose(InventoryItem? item)
    {
        if (item is not null && item == last && UINavigator.Instance is { IsConfirming: true } navigator)
            navigator.Select(GetInChildren<IUINavigationTarget>(), fromNavigation: false, force: true);
        last = item;
    }
}
