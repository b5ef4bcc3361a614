using Zentoria.Dictionary.Words;

namespace Zentoria.Dictionary.Lists;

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
