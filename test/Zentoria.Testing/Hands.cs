using System.Numerics;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Components;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Testing;

public enum Way { Mouse, Keyboard, Gamepad }

/// <summary>Plays with one kind of device at a time, and uses whatever it is told to.</summary>
public sealed class Hands
{
    const int framesAfterPress = 6;
    const double doublePressSec = .4;

    static readonly Vector2[] directions = [Vector2.UnitY, -Vector2.UnitY, -Vector2.UnitX, Vector2.UnitX];

    /// <summary>What leads out of a screen and can be clicked.</summary>
    static readonly string[] waysOut = ["Cancel", "Close", "Back", "Flee", "Pause"];

    /// <summary>On somebody's chest, not on their feet.</summary>
    public static readonly Vector2 WhereOneClicks = new(0, .3f);

    readonly TestGame game;
    readonly List<CanvasHit> hits = [];
    Gamepad? pad;
    double lastConfirmation = double.NegativeInfinity;

    public Hands(TestGame game, Way way)
    {
        this.game = game;
        Take(way);
    }

    public Way Way { get; private set; }

    /// <summary>What the finger does on the mouse between two presses.</summary>
    public Action? Fidget { get; init; }

    /// <summary>Plays on with another device. A gamepad is pulled out then.</summary>
    public void Take(Way device)
    {
        if (pad is not null) InputSystem.Instance.Disconnect(pad);
        pad = device == Way.Gamepad ? game.Devices.Connect(new XboxGamepad()) : null;
        Way = device;
    }

    public void Use(string name) => Use(game.Find(name));

    /// <summary>Clicks it, or goes there and confirms.</summary>
    public void Use(SceneObject target)
    {
        if (Way == Way.Mouse)
        {
            ScrollTo(target);
            var place = target.Rect();
            game.Click(place.ToScreen(place.Rect.Center));
            Rest();
            return;
        }
        GoTo(target);
        Confirm();
    }

    /// <summary>Clicks it beside what is written on it.</summary>
    public void UseCorner(SceneObject target)
    {
        var place = target.Rect();
        game.Click(place.ToScreen(new Vector2(place.Rect.Max.X - 42, place.Rect.Min.Y + 30)));
        Rest();
    }

    /// <summary>Some frames, in each of which a restless finger may click.</summary>
    public void Rest()
    {
        for (var i = 0; i < framesAfterPress; i++)
        {
            game.Frames(1);
            if (Way == Way.Mouse) Fidget?.Invoke();
        }
    }

    /// <summary>What leads on wherever the game waits for nothing but a sign.</summary>
    public void Confirm()
    {
        // Whoever presses twice at once is taken to have pressed once.
        game.WaitUntil(lastConfirmation + doublePressSec);
        ConfirmAtOnce();
    }

    public void ConfirmAtOnce()
    {
        lastConfirmation = game.App.Time.UnscaledTime;
        if (pad is null) Tap(Key.Enter);
        else Tap(pad.ButtonSouth);
    }

    public void GoBack()
    {
        if (Way == Way.Mouse)
            Use(game.Visible().FirstOrDefault(x => waysOut.Contains(x.Name) && IsOnTop(x))
                ?? throw new InvalidOperationException("Nothing that can be clicked leads back from here."));
        else if (pad is null) Tap(Key.Escape);
        else Tap(pad.ButtonEast);
    }

    public void OpenMenu()
    {
        if (Way == Way.Mouse) Use("Corner/Menu");
        else if (pad is null) Tap(Key.Tab);
        else Tap(pad.Start);
    }

    /// <summary>Drags a slider all the way, or pushes it there step by step.</summary>
    public void PushRight(string slider)
    {
        if (Way == Way.Mouse)
        {
            var place = game.Find(slider).Rect();
            game.Devices.MoveTo(place.ToScreen(place.Rect.Center));
            game.Devices.Press(game.Devices.Mouse.LeftButton);
            game.Frames(2);
            game.Devices.MoveTo(place.ToScreen(place.Rect.Max) + new Vector2(200, 0));
            game.Frames(2);
            game.Devices.Release(game.Devices.Mouse.LeftButton);
            game.Frames(2);
            return;
        }
        GoTo(game.Find(slider));
        for (var i = 0; i < 20; i++) Move(Vector2.UnitX);
    }

    /// <summary>Turns to the person or thing that the player faces, or that is clicked.</summary>
    public void Interact(SceneObject with)
    {
        if (Way == Way.Mouse) game.Click(WorldCamera.Current!.WorldToScreen(with.Transform.Position.ToVector2() + WhereOneClicks));
        else if (pad is null) game.Devices.Tap(Key.E);
        else game.Devices.Tap(pad.ButtonSouth);
        game.Frames(framesAfterPress);
    }

    /// <summary>Holds a direction until told another; zero lets go.</summary>
    public void Walk(Vector2 direction)
    {
        if (pad is not null)
        {
            game.Devices.Push(pad.LeftStick, direction);
            return;
        }
        Hold(Key.UpArrow, direction.Y > .3f);
        Hold(Key.DownArrow, direction.Y < -.3f);
        Hold(Key.LeftArrow, direction.X < -.3f);
        Hold(Key.RightArrow, direction.X > .3f);
    }

    void Hold(Key key, bool isHeld)
    {
        if (game.Devices.Keyboard[key].IsPressed == isHeld) return;
        if (isHeld) game.Devices.Press(key);
        else game.Devices.Release(key);
    }

    bool IsOnTop(SceneObject target)
    {
        if (target.Transform is not RectTransform place) return false;
        EventSystem.Instance.Raycast(place.ToScreen(place.Rect.Center), hits);
        for (var at = hits.Count == 0 ? null : hits[0].Object; at is not null; at = at.Parent)
            if (at == target) return true;
        return false;
    }

    void ScrollTo(SceneObject target)
    {
        if (target.GetInParents<ScrollView>()?.Viewport is not { } window) return;
        game.Devices.MoveTo(window.ToScreen(window.Rect.Center));
        for (var i = 0; i < 100 && !window.Rect.Contains(window.FromScreen(target.Rect().WorldCenter)); i++)
        {
            game.Devices.Scroll(-Vector2.UnitY);
            game.Frames(1);
        }
    }

    /// <summary>As a player would: towards it, and round what is in the way.</summary>
    public void GoTo(SceneObject wanted)
    {
        var target = wanted.Rect();
        var tried = new HashSet<(RectTransform?, Vector2)>();
        while (game.Chosen != target)
        {
            var at = game.Chosen;
            var towards = target.WorldCenter - (at?.WorldCenter ?? Vector2.Zero);
            var next = directions.Where(x => !tried.Contains((at, x))).OrderByDescending(x => Vector2.Dot(x, towards)).Cast<Vector2?>().FirstOrDefault()
                ?? throw new InvalidOperationException(
                    $"'{wanted.HierarchyName}' was not reached. On the way: {string.Join(", ", tried.Select(x => x.Item1?.Object.HierarchyName).Distinct())}");
            tried.Add((at, next));
            Move(next);
        }
    }

    public void Move(Vector2 direction)
    {
        if (pad is null)
        {
            Tap(direction.X > 0 ? Key.RightArrow : direction.X < 0 ? Key.LeftArrow : direction.Y > 0 ? Key.UpArrow : Key.DownArrow);
            return;
        }
        game.Devices.Push(pad.LeftStick, direction * .9f + new Vector2(.05f, .03f));
        game.Frames(2);
        game.Devices.Push(pad.LeftStick, Vector2.Zero);
        game.Frames(framesAfterPress);
    }

    void Tap(Key key)
    {
        game.Devices.Tap(key);
        game.Frames(framesAfterPress);
    }

    void Tap(ButtonControl button)
    {
        game.Devices.Press(button);
        game.Frames(1);
        game.Devices.Release(button);
        game.Frames(framesAfterPress);
    }
}
