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
        Get<RecyclingList>()!.Follow(picked, static (cell, kanji) => cell.Get<KanjiModelReactiveDataContainer>()!.SetValue(kanji)).AddToEnabled(this);
        picked.CountValue.Subscribe(count => _emptyListFeedbackContent?.Active = count == 0).AddToEnabled(this);
    }
}
