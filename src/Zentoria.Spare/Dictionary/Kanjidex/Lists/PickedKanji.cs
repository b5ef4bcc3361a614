using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Buttons;

namespace Zentoria.Dictionary.Kanjidex.Lists;

[Requires(typeof(RecyclingList))]
public sealed class KanjiDynamicListView : Component
{
    [Authored] SceneObject? _emptyListFeedbackContent = null;

    protected override void OnEnabled()
    {
        var picked = GetInParents<KanjiModelListDataContainer>()!.KanjiList;
        var list = Get<RecyclingList>()!;
        list.ItemCallback = (cell, index) => cell.Get<KanjiModelReactiveDataContainer>()!.SetValue(picked[index]);
        picked.CountValue.Subscribe(count =>
        {
            list.Clear();
            list.RowCount = count;
            _emptyListFeedbackContent?.Active = count == 0;
        }).AddToEnabled(this);
    }
}

public sealed class AddCurrentKanjiToListButton : BasicButton
{
    [Authored] bool _remove = false;

    protected override void ClickAction()
    {
        var picked = GetInParents<KanjiModelListDataContainer>()!;
        var kanji = GetInParents<KanjiModelReactiveDataContainer>()!.Value;
        if (_remove) picked.Remove(kanji);
        else picked.Add(kanji);
    }
}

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
