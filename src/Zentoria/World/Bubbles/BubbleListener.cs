using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.World.Components;
using Zentoria.Input;
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Bubbles;

/// <summary>The key that repeats a line in a talk repeats the nearest bubble in the street.</summary>
public sealed class BubbleListener : Component, IControlMapper
{
    [Authored] InputActionReference _listenAction = null!;
    [Authored] UIScreenStack _stack = null!;

    public InputActionReference ActionRef => _listenAction;

    protected override void OnStart()
    {
        _listenAction.Action!.Enable();
        _listenAction.Action.Performed.Where(_ => _stack.IsEmpty && !InputUtils.IsInputFieldActive()).Subscribe(_ => ListenAgain()).AddTo(this);
    }

    void ListenAgain()
    {
        if (WorldCamera.Current?.Bounds is not { } seen) return;
        App.Current.Scenes.FindComponents<SpeechBubbleDisplayer>().Where(x => x.IsOpen && seen.Contains(PlaceOf(x)))
            .MinBy(x => PlaceOf(x).DistanceTo(Transform.Position.ToVector2()))?.SayAgain();
    }

    static Vector2 PlaceOf(Component one) => one.Transform.Position.ToVector2();
}
