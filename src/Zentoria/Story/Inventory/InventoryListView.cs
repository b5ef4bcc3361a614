using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Story.Inventory;

/// <summary>What is in the bag, the latest first, in rows of a few.</summary>
[Requires(typeof(RecyclingList))]
public sealed class InventoryListView : Component
{
    [Authored] int _nItemPerColum = 5;
    [Authored] bool _selectFirstItemOnEnable = true;
    [Authored] SceneObject _emptyIndicator = null!;
    [Authored] InventorySaveDataHolder _inventorySaveData = null!;
    [Authored] InventoryItemReactiveVariable _selectedItem = null!;

    RecyclingList recyclingList = null!;
    InventoryItem[] items = [];

    protected override void OnCreated()
    {
        recyclingList = Get<RecyclingList>()!;
        recyclingList.ItemCallback = PopulateItems;
    }

    protected override void OnEnabled()
    {
        items = [.. _inventorySaveData.GetItems().Reverse()];
        if (_selectFirstItemOnEnable) _selectedItem.SetValue(items.FirstOrDefault());
        _emptyIndicator.Active = _inventorySaveData.NItems == 0;
        RefreshList();
    }

    protected override void OnDisabled()
    {
        items = [];
        _selectedItem.SetValue(null);
    }

    public void RefreshList()
    {
        recyclingList.Clear();
        recyclingList.RowCount = (items.Length + _nItemPerColum - 1) / _nItemPerColum;
    }

    void PopulateItems(RecyclingListItem row, int rowIndex) => row.Get<InventoryListRowElementDataSetter>()!.SetData(items, rowIndex);
}

/// <summary>A row of the bag; its cells show the stacks from its place in the list on.</summary>
public sealed class InventoryListRowElementDataSetter : Component
{
    [Authored] Material? _defaultBackgroundMaterial = null;
    [Authored] Material? _selectedBackgroundMaterial = null;
    [Authored] InventoryItemReactiveVariable _selectedItem = null!;
    [Authored] ModelContainer[] _items = [];

    readonly SerialDisposable disposable = new();
    InventoryItem[] data = [];
    int rowIndex;
    bool init;

    public int NElements => _items.Length;

    public void SetData(InventoryItem[] data, int rowIndex)
    {
        (this.data, this.rowIndex) = (data, rowIndex);
        RefreshView();
        if (!init) disposable.AddTo(this);
        init = true;
        ListenDataChange();
    }

    public void RefreshView()
    {
        for (var i = 0; i < _items.Length; i++)
        {
            var index = rowIndex * NElements + i;
            _items[i].SetValue(index < data.Length ? GenerateViewModel(data[index]) : null);
            _items[i].Object.Active = true;
        }
    }

    public InventoryItemSlotViewModel GenerateViewModel(InventoryItem stack) => new(
        stack.ItemData.Sprite,
        stack.ItemData.Stackable ? stack.Count.ToCultureString() : "",
        stack == _selectedItem.Value ? _selectedBackgroundMaterial : _defaultBackgroundMaterial,
        () => _selectedItem.SetValue(stack, forceNotify: stack == _selectedItem.Value));

    protected override void OnDisabled() => disposable.Disposable = null;

    void ListenDataChange() => disposable.Disposable = _selectedItem.Property.Changes.Subscribe(_ => RefreshView());
}
