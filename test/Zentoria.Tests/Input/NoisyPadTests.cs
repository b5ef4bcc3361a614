using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Screens;

namespace Zentoria.Tests.Input;

/// <summary>Sticks at rest go on reporting. Whoever has such a pad plugged in still plays with the keyboard.</summary>
public sealed class NoisyPadTests : IDisposable
{
    readonly TestGame game = new("takamatsu");
    readonly Gamepad pad;
    int frame;

    public NoisyPadTests()
    {
        pad = game.Devices.Connect(new XboxGamepad());
        game.Until(() => game.IsShown);
        // Once it was really used, its pointer, too.
        Play(() => game.Devices.Push(pad.RightStick, Vector2.UnitX), 5);
        Play(() => game.Devices.Push(pad.RightStick, Vector2.Zero), 5);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheKeyboardWalksOpensAndWrites()
    {
        var start = game.Find("Player").Transform.Position;
        Play(() => game.Devices.Press(Key.A), 30);
        Play(() => game.Devices.Release(Key.A), 2);
        Assert.True(Vector3.Distance(start, game.Find("Player").Transform.Position) > 1.5f);

        Play(() => game.Devices.Tap(Key.Tab), 30);
        Assert.NotNull(game.FindOrNone("Things/Quests"));

        Asset<UIScreen>("screens/playerName").Open();
        Play(static () => { }, 30);
        game.Click("NameField");
        foreach (var letter in "Mika") Play(() => game.Devices.Type(letter.ToString()), 4);
        Play(() => game.Devices.Tap(Key.Backspace), 20);
        Assert.EndsWith("Mik", game.Get<InputField>("NameField").Value);
        Assert.False(OnScreenKeyboardUtils.IsOnScreenKeyboardActive());
    }

    void Play(Action input, int frames)
    {
        input();
        for (var i = 0; i < frames; i++)
        {
            game.Devices.Push(pad.LeftStick, new Vector2(.01f * (++frame % 3), .01f));
            game.Frames(1);
        }
    }
}
