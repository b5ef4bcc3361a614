using Zentoria.Engine.Canvas.Events;
using Zentoria.Input;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Tooltips;

/// <summary>
/// Closes the tooltip at the end of a frame with a press, unless the press was on the tooltip, and when gamepad or keyboard go on
/// to something else or the wheel moves what it explains away.
/// </summary>
public sealed class TooltipAutoCloser : Component, IMutable, IPointerDownHandler, IPointerClickHandler, IPointerUpHandler
{
    [Authored] bool _preventCloseWhenClickingOnTheTooltip = true;

    UIScreen screen = null!;
    IUINavigationTarget? explained;

    public bool IsMute { get; private set; }

    /// <summary>Keeps the tooltip open until the end of this frame.</summary>
    public void Mute() => IsMute = true;

    public void Unmute() => IsMute = false;

    public void OnPointerDown(PointerEvent e)
    {
        if (_preventCloseWhenClickingOnTheTooltip) Mute();
    }

    /// <summary>Takes the click, so that nothing behind the tooltip hears of it.</summary>
    public void OnPointerClick(PointerEvent e) { }

    public void OnPointerUp(PointerEvent e) { }

    protected override void OnCreated() => screen = this.ClosestScreen();

    protected override void OnEnabled() => explained = UINavigator.Instance?.ElementInUse;

    protected override void OnDisabled() => explained = null;

    protected override void OnLateFrame()
    {
        if ((!IsMute && InputUtils.IsTouchDown() && !EventSystem.Instance.IsPressDoubled) || InputUtils.IsWheelTurned() || HasGoneOn()) screen.Close();
        Unmute();
    }

    bool HasGoneOn() => UINavigator.Instance?.ElementInUse is { } present && !ReferenceEquals(present, explained)
        && present.RectTransform.Object.GetInParents<TooltipAutoCloser>() is null;
}
