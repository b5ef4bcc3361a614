using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;

namespace Zentoria.Tests.Input;

public enum Way { Mouse, Keyboard, Gamepad }

/// <summary>Plays with one kind of device alone, and uses whatever it is told to by name.</summary>
sealed class Hands(InputGame game, Way way)
{
    static readonly Vector2[] directions = [Vector2.UnitY, -Vector2.UnitY, -Vector2.UnitX, Vector2.UnitX];

    readonly Gamepad? pad = way == Way.Gamepad ? game.Devices.Connect(new XboxGamepad()) : null;

    /// <summary>Clicks it, or goes there and confirms.</summary>
    public void Use(string name)
    {
        if (way == Way.Mouse)
        {
            ScrollTo(name);
            game.Play.Click(name);
            game.Play.Frames(4);
            return;
        }
        GoTo(name);
        if (pad is null) game.Tap(Key.Enter);
        else game.Tap(pad.ButtonSouth);
    }

    /// <summary>Drags a slider all the way, or pushes it there step by step.</summary>
    public void PushRight(string slider)
    {
        if (way == Way.Mouse)
        {
            var place = game.Play.Find(slider).Rect();
            game.Devices.MoveTo(place.ToScreen(place.Rect.Center));
            game.Devices.Press(game.Devices.Mouse.LeftButton);
            game.Play.Frames(2);
            game.Devices.MoveTo(place.ToScreen(place.Rect.Max) + new Vector2(200, 0));
            game.Play.Frames(2);
            game.Devices.Release(game.Devices.Mouse.LeftButton);
            game.Play.Frames(2);
            return;
        }
        GoTo(slider);
        for (var i = 0; i < 20; i++) Move(Vector2.UnitX);
    }

    void ScrollTo(string name)
    {
        var target = game.Play.Find(name);
        if (target.GetInParents<ScrollView>()?.Viewport is not { } window) return;
        game.Devices.MoveTo(window.ToScreen(window.Rect.Center));
        for (var i = 0; i < 100 && !window.Rect.Contains(window.FromScreen(target.Rect().WorldCenter)); i++)
        {
            game.Devices.Scroll(-Vector2.UnitY);
            game.Play.Frames(1);
        }
    }

    /// <summary>As a player would: towards it, and round what is in the way.</summary>
    void GoTo(string name)
    {
        var target = game.Play.Find(name).Rect();
        var tried = new HashSet<(RectTransform?, Vector2)>();
        while (game.Chosen != target)
        {
            var at = game.Chosen;
            var way = target.WorldCenter - (at?.WorldCenter ?? Vector2.Zero);
            var next = directions.Where(x => !tried.Contains((at, x))).OrderByDescending(x => Vector2.Dot(x, way)).Cast<Vector2?>().FirstOrDefault();
            if (next is null) Assert.Fail($"'{name}' was not reached. On the way: {string.Join(", ", tried.Select(x => x.Item1?.Object.HierarchyName).Distinct())}");
            tried.Add((at, next.Value));
            Move(next.Value);
        }
    }

    void Move(Vector2 direction)
    {
        if (pad is null)
        {
            game.Tap(direction.X > 0 ? Key.RightArrow : direction.X < 0 ? Key.LeftArrow : direction.Y > 0 ? Key.UpArrow : Key.DownArrow);
            return;
        }
        game.Devices.Push(pad.LeftStick, direction * .9f + new Vector2(.05f, .03f));
        game.Play.Frames(2);
        game.Devices.Push(pad.LeftStick, Vector2.Zero);
        game.Play.Frames(6);
    }
}
