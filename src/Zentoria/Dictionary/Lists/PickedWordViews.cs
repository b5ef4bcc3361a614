using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Buttons;

namespace Zentoria.Dictionary.Lists;

/// <summary>The words picked so far, in the order they were.</summary>
[Requires(typeof(RecyclingList))]
public sealed class DictionaryEntryDynamicListView : Component
{
    [Authored] JapaneseWordDictionary _dictionary = null!;
    [Authored] SceneObject? _emptyListFeedbackContent = null;

    protected override void OnEnabled()
    {
        var picked = GetInParents<DictionaryEntryListDataContainer>()!.List;
        Get<RecyclingList>()!.Follow(picked, (row, word) => row.Get<DictionaryEntryDataContainer>()!.SetValue(_dictionary.Get(word.Key))).AddToEnabled(this);
        picked.CountValue.Subscribe(count => _emptyListFeedbackContent?.Active = count == 0).AddToEnabled(this);
    }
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
