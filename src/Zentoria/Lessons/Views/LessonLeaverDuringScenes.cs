using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Interface.Screens;
using Zentoria.Story.Sequences;

namespace Zentoria.Lessons.Views;

/// <summary>While a scene is played, the key for back does nothing elsewhere. A lesson that belongs to one can be left all the same.</summary>
public sealed class LessonLeaverDuringScenes : Component
{
    [Authored] InputActionReference _backAction = null!;
    [Authored] UIScreenStack _stack = null!;

    UIScreen screen = null!;

    protected override void OnCreated() => screen = this.ClosestScreen();

    protected override void OnFrame()
    {
        if (_stack.GetLast() != screen || !ActionSequenceEvents.Instance.ShouldHideUI) return;
        if (_backAction.Action is { } action && InputUtils.IsBackActionPressed(action)) Later.EndOfFrame(screen.Close);
    }
}
