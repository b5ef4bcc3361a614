using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Interface.Tutorials;

/// <summary>Holds a list still during a tutorial, so that what it points at does not scroll away.</summary>
[Requires(typeof(ScrollView))]
public sealed class ScrollPreventerDuringTutorial : Component
{
    protected override void OnEnabled()
    {
        var scrollRect = Get<ScrollView>()!;
        TutorialManager.Instance?.CurrentTutorial.Subscribe(tutorial => scrollRect.Enabled = tutorial is null).AddToEnabled(this);
    }
}
