/*
 * Compares the control's state and setting with what is shown in every late frame, and calls Show
 * when either differs. Show picks the drawing, mark and dimming for the state and starts a
 * transition; Move then carries it on frame by frame, driving the image's fade and the sinking of
 * the content with the same share. Changes from code and enabling use a duration of zero and
 * appear at once. The control is sought on the object or its parents, and must exist along with an
 * Image.
 */
using System.Numerics;
using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Controls;

/// <summary>Shows a control's state: its image takes the drawing of that state, what lies on it sinks while pressed.</summary>
[Requires(typeof(Image))]
public sealed class ControlSkin : Component
{
    const float hoverSeconds = .12f, pressSeconds = .06f, releaseSeconds = .14f;

    [Authored] string _skin = "button_primary";
    [Authored] RectTransform? _content;
    [Authored] float _pressedDepth = 5;
    [Authored] string? _fixed;

    Selectable control = null!;
    Image image = null!;
    ControlState shown;
    string? setting;
    Vector2 rest;
    float from;
    float depth;
    float time;
    float duration;

    /// <summary>A family of drawings, such as <c>button_accent</c>.</summary>
    public string Skin
    {
        get => _skin;
        set
        {
            if (_skin == value) return;
            _skin = value;
            // Before OnCreated there is no control to ask; OnEnabled shows the new value later.
            if (control is not null) Show(control.ControlState, 0);
        }
    }

    /// <summary>Shown whatever state the control is in, such as the verdict on an answer; only the mark still comes and goes.</summary>
    public string? Fixed
    {
        get => _fixed;
        set
        {
            if (_fixed == value) return;
            _fixed = value;
            if (control is not null) Show(control.ControlState, 0);
        }
    }

    protected override void OnCreated()
    {
        control = GetInParents<Selectable>()
            ?? throw new InvalidOperationException($"{Object.HierarchyName} has a ControlSkin but no control. Put a Button, Toggle or the like beside it.");
        image = Get<Image>() ?? throw new InvalidOperationException($"{Object.HierarchyName} has a ControlSkin but no Image to show it. Put one beside it.");
        if (_content is not null) rest = _content.AnchoredPosition;
    }

    protected override void OnEnabled() => Show(control.ControlState, 0);

    protected override void OnDisabled() => image.Mark = null;

    protected override void OnLateFrame()
    {
        var state = control.ControlState;
        if (state != shown || setting != control.Setting) Show(state, SecondsTo(state));
        if (time < duration) Move(App.Current.Time.UnscaledDeltaTime);
    }

    /// <summary>
    /// Depends on the state being left, so it must run before Show overwrites shown.
    /// </summary>
    float SecondsTo(ControlState state) =>
        state == ControlState.Pressed ? pressSeconds : shown == ControlState.Pressed ? releaseSeconds : hoverSeconds;

    void Show(ControlState state, float seconds)
    {
        shown = state;
        setting = control.Setting;
        // A fixed drawing keeps its content bright even while the control is disabled.
        if (_content is not null) Dim(_content.Object, state == ControlState.Disabled && _fixed is null);
        var skins = SkinLibrary.Instance;
        image.FadeTo(_fixed ?? skins.ForState(_skin, state, setting), seconds > 0);
        image.Mark = state == ControlState.Selected ? skins.MarkOf(_skin) : null;
        (from, time, duration) = (depth, 0, seconds);
        // Without a duration Move takes the share as 1 and goes straight to the end; otherwise it
        // sets the starting point of the fade.
        Move(seconds > 0 ? 0 : 1);
    }

    static void Dim(SceneObject one, bool isDimmed)
    {
        if (one.Get<Graphic>() is { } graphic) graphic.IsDimmed = isDimmed;
        for (var i = 0; i < one.Children.Count; i++) Dim(one.Children[i], isDimmed);
    }

    void Move(float seconds)
    {
        time += seconds;
        var share = duration > 0 ? Ease.OutQuad.At(time / duration) : 1;
        image.FadeShare = share;
        var target = shown == ControlState.Pressed ? _pressedDepth : 0;
        // Starts from the depth reached so far, so an interrupted press does not jump: let go at
        // 2.5 of 5, the content rises from 2.5 to 0.
        depth = from + (target - from) * share;
        // Measured from the resting place taken in OnCreated, so repeated presses do not add up.
        if (_content is not null) _content.AnchoredPosition = rest - new Vector2(0, depth);
    }
}
