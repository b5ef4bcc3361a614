using System.Numerics;

namespace Zentoria.Engine.Input;

/// <summary>Devices played by a script. What they do reaches the game in its next frame, in this order.</summary>
public sealed class TestDevices
{
    readonly InputSystem input;
    Vector2 mousePosition;

    public TestDevices(InputSystem input)
    {
        this.input = input;
        input.Add(Keyboard);
        input.Add(Mouse);
    }

    public Keyboard Keyboard { get; } = new();

    public Mouse Mouse { get; } = new();

    /// <summary>Plugs in a device beside keyboard and mouse.</summary>
    public T Connect<T>(T device) where T : InputDevice
    {
        input.Add(device);
        return device;
    }

    public void Press(Key key) => Press(Keyboard[key]);

    public void Release(Key key) => Release(Keyboard[key]);

    /// <summary>Pressed and released within one frame.</summary>
    public void Tap(Key key) => Tap(Keyboard[key]);

    public void Press(ButtonControl button) => Set(button, 1);

    public void Release(ButtonControl button) => Set(button, 0);

    public void Tap(ButtonControl button)
    {
        Press(button);
        Release(button);
    }

    /// <summary>A trigger pulled part of its way.</summary>
    public void Set(ButtonControl button, float value) => Queue(button, new Vector2(value, 0));

    /// <summary>A stick or a directional pad.</summary>
    public void Push(DirectionControl control, Vector2 direction) => Queue(control, direction);

    /// <param name="position">Pixels from the picture's lower left corner.</param>
    public void MoveTo(Vector2 position)
    {
        Queue(Mouse.Delta, position - mousePosition);
        Queue(Mouse.Position, position);
        mousePosition = position;
    }

    public void Click(Vector2 position)
    {
        MoveTo(position);
        Tap(Mouse.LeftButton);
    }

    public void Scroll(Vector2 notches) => Queue(Mouse.Scroll, notches);

    public void Touch(Touchscreen screen, int finger, TouchPhase phase, Vector2 position) =>
        input.Queue(new PendingInput(screen) { Finger = finger, Phase = phase, Value = position });

    /// <summary>Types all of it in one frame; a single letter, digit or space also taps its key.</summary>
    public void Type(string text)
    {
        if (text.Length == 1 && KeyOf(text[0]) is not Key.None and var key) Tap(key);
        input.Queue(new PendingInput(Keyboard) { Text = text, Composition = TextComposition.None });
    }

    /// <summary>What an input method shows before it hands its text over with <see cref="Type"/>.</summary>
    public void Compose(string text) => input.Queue(new PendingInput(Keyboard) { Composition = new TextComposition(text, text.Length, 0) });

    static Key KeyOf(char sign) => char.ToLowerInvariant(sign) switch
    {
        >= 'a' and <= 'z' and var letter => Key.A + (letter - 'a'),
        >= '1' and <= '9' and var digit => Key.Digit1 + (digit - '1'),
        '0' => Key.Digit0,
        ' ' => Key.Space,
        _ => Key.None,
    };

    void Queue(InputControl control, Vector2 value) => input.Queue(new PendingInput(control.Device) { Control = control, Value = value });
}
