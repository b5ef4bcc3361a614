using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Buttons;

namespace Zentoria.Dictionary.Lists;

/// <summary>The words picked so far, in the order they were.</summary>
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
