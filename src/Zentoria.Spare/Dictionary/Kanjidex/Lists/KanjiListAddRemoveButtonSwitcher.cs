namespace Zentoria.Dictionary.Kanjidex.Lists;

/// <summary>Offers to add the kanji of the container beside it, or to remove it again.</summary>
[Requires(typeof(KanjiModelReactiveDataContainer))]
public sealed class KanjiListAddRemoveButtonSwitcher : Component
{
    [Authored] AddCurrentKanjiToListButton _addButton = null!;
    [Authored] AddCurrentKanjiToListButton _removeButton = null!;
    [Authored] SceneObject _selectedObjectContent = null!;

    protected override void OnEnabled()
    {
        if (GetInParents<KanjiModelListDataContainer>() is not { } picked) return;
        Get<KanjiModelReactiveDataContainer>()!.Property.CombineLatest(picked.KanjiList.CountValue, static (kanji, _) => kanji).EndOfFrame()
            .Subscribe(kanji => Show(picked.Contains(kanji))).AddToEnabled(this);
    }

    void Show(bool isPicked)
    {
        _addButton.Object.Active = !isPicked;
        _removeButton.Object.Active = isPicked;
        _selectedObjectContent.Active = isPicked;
    }
}
