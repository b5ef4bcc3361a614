using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Interface.Animators;

/// <summary>Holds a scroll view still while the panel around it grows: its size is not yet the real one.</summary>
[Requires(typeof(ScrollView))]
public sealed class ScrollViewDisablerDuringScaleAnimation : Component
{
    protected override void OnCreated()
    {
        var scroll = Get<ScrollView>()!;
        var list = Get<RecyclingList>();
        var isAnimating = GetInParents<ScaleAnimator>()!.IsAnimating;
        isAnimating.Subscribe(x => scroll.Enabled = !x).AddTo(this);
        if (list != null) isAnimating.Changes.Where(static x => !x).Subscribe(_ => list.Refresh()).AddTo(this);
    }
}
