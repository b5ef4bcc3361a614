using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Buttons;

namespace Zentoria.Dictionary.Lists;

[Requires(typeof(RecyclingList))]
public sealed class DictionaryEntryDynamicListView : Component
{
    [Authored] SceneObject? _emptyListFeedbackContent = null;

    RecyclingList recyclingList = null!;
    DictionaryEntryListDataContainer data = null!;

    protected override void OnCreated()
    {
        recyclingList = Get<RecyclingList>()!;
        data = GetInParents<DictionaryEntryListDataContainer>()!;
        recyclingList.ItemCallback = (row, index) => row.Get<DictionaryEntryDataContainer>()!.SetValue(data.List[index]);
    }

    protected override void OnEnabled() => data.List.CountValue.Subscribe(count =>
    {
        recyclingList.Clear();
        recyclingList.RowCount = count;
        _emptyListFeedbackContent?.Active = count == 0;
    }).AddToEnabled(this);
}

public sealed class AddCurrentEntryToListButton : BasicButton
{
    [Authored] bool _remove = false;

    protected override void ClickAction()
    {
        var picked = GetInParents<DictionaryEntryListDataContainer>()!;
        if (GetInParents<DictionaryEntryDataContainer>()!.Value is not { } entry) return;
        if (_remove) picked.Remove(entry);
        else picked.Add(entry);
    }
}

/// <summary>Offers to add the word of the container beside it, or to remove it again.</summary>
[Requires(typeof(DictionaryEntryDataContainer))]
public sealed class DictionaryEntryListAddRemoveButtonSwitcher : Component
{
    [Authored] AddCurrentEntryToListButton _addButton = null!;
    [Authored] AddCurrentEntryToListButton _removeButton = null!;
    [Authored] SceneObject _selectedObjectContent = null!;

    protected override void OnEnabled()
    {
        if (GetInParents<DictionaryEntryListDataContainer>() is not { } picked) return;
        Get<DictionaryEntryDataContainer>()!.Property.CombineLatest(picked.List.CountValue, static (entry, _) => entry).EndOfFrame()
            .Subscribe(entry => Show(entry is not null && picked.Contains(entry))).AddToEnabled(this);
    }

    void Show(bool isPicked)
    {
        _addButton.Object.Active = !isPicked;
        _removeButton.Object.Active = isPicked;
        _selectedObjectContent.Active = isPicked;
    }
}
