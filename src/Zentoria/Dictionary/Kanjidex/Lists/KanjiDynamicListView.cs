using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Dictionary.Kanjidex.Lists;

/// <summary>The kanji picked so far, in the order they were.</summary>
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
