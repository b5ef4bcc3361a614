using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Looks;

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

    RecyclingList _recyclingList = null!;
    InventoryItem[] _items = [];

    protected override void OnCreated()
    {
        _recyclingList = Get<RecyclingList>()!;
        _recyclingList.ItemCallback = PopulateItems;
    }

    protected override void OnEnabled()
    {
        _items = [.. _inventorySaveData.GetItems().Reverse()];
        if (_selectFirstItemOnEnable) _selectedItem.SetValue(_items.FirstOrDefault());
        _emptyIndicator.Active = _inventorySaveData.NItems == 0;
        RefreshList();
    }

    protected override void OnDisabled()
    {
        _items = [];
        _selectedItem.SetValue(null);
    }

    public void RefreshList()
    {
        _recyclingList.Clear();
        _recyclingList.RowCount = (_items.Length + _nItemPerColum - 1) / _nItemPerColum;
    }

    void PopulateItems(RecyclingListItem row, int rowIndex) => row.Get<InventoryListRowElementDataSetter>()!.SetData(_items, rowIndex);
}

/// <summary>A row of the bag; its cells show the stacks from its place in the list on.</summary>
public sealed class InventoryListRowElementDataSetter : Component
{
    [Authored] Material? _defaultBackgroundMaterial = null;
    [Authored] Material? _selectedBackgroundMaterial = null;
    [Authored] InventoryItemReactiveVariable _selectedItem = null!;
    [Authored] ModelContainer[] _items = [];

    readonly SerialDisposable _disposable = new();
    InventoryItem[] _data = [];
    int _rowIndex;
    bool _init;

    public int NElements => _items.Length;

    public void SetData(InventoryItem[] data, int rowIndex)
    {
        (_data, _rowIndex) = (data, rowIndex);
        RefreshView();
        if (!_init) _disposable.AddTo(this);
        _init = true;
        ListenDataChange();
    }

    public void RefreshView()
    {
        for (var i = 0; i < _items.Length; i++)
        {
            var index = _rowIndex * NElements + i;
            _items[i].SetValue(index < _data.Length ? GenerateViewModel(_data[index]) : null);
            _items[i].Object.Active = true;
        }
    }

    public InventoryItemSlotViewModel GenerateViewModel(InventoryItem stack) => new(
        stack.ItemData.Sprite,
        stack.ItemData.Stackable ? stack.Count.ToString() : "",
        stack == _selectedItem.Value ? _selectedBackgroundMaterial : _defaultBackgroundMaterial,
        () => _selectedItem.SetValue(stack, forceNotify: stack == _selectedItem.Value));

    protected override void OnDisabled() => _disposable.Disposable = null;

    void ListenDataChange() => _disposable.Disposable = _selectedItem.Property.Changes.Subscribe(_ => RefreshView());
}
