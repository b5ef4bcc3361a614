using Zentoria.Interface.Screens;
using Zentoria.Interface.Widgets;
using Zentoria.Story.Sequences;

namespace Zentoria.Game.FrontEnd;

/// <summary>Hides the button of the menu while something else wants the whole screen.</summary>
public sealed class HomeMenuButtonCanvasView : WidgetWithContent
{
    // A screen that makes room for the next closes a moment before that one opens.
    const int settlingFrames = 2;

    [Authored] UIScreenStack _stack = null!;
    [Authored] UIScreenLayer[] _hideUILayers = [];

    protected override void OnStart()
    {
        Refresh();
        _stack.Stack.CountValue.Changes.Quiet(settlingFrames).Subscribe(_ => Refresh()).AddTo(this);
        ActionSequenceEvents.Instance.CurrentActionSequences.CountValue.Changes.Subscribe(_ => Refresh()).AddTo(this);
    }

    void Refresh() => Show(!_stack.HasAnyScreenOfTypes(_hideUILayers) && !ActionSequenceEvents.Instance.ShouldHideUI);
}
