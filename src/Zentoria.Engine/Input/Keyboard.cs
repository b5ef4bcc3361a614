using System.Numerics;
using System.Text;

namespace Zentoria.Engine.Input;

/// <summary>What an input method has put together but not yet handed over.</summary>
/// <param name="Caret">Where in the text the player is working.</param>
/// <param name="Length">How many characters from there are marked.</param>
public sealed record TextComposition(string Text, int Caret, int Length)
{
    public static TextComposition None { get; } = new("", 0, 0);
}

public sealed class Keyboard : InputDevice
{
    static readonly int keyCount = Enum.GetValues<Key>().Length;

    readonly KeyControl[] keys = new KeyControl[keyCount - 1];
    readonly StringBuilder typed = new();
    string? typedText = "";
    int pressedKeys;

    public Keyboard(string? displayName = null, bool native = true) : base("Keyboard", displayName, native)
    {
        for (var i = 0; i < keys.Length; i++) keys[i] = Add(new KeyControl((Key)(i + 1), this));
        AnyKey = Add(new ButtonControl("anyKey", this));
    }

    public KeyControl this[Key key] => key == Key.None ? throw new ArgumentException("None is no key of a keyboard.") : keys[(int)key - 1];

    /// <summary>In the order of <see cref="Key"/>.</summary>
    public IReadOnlyList<KeyControl> Keys => keys;

    /// <summary>Pressed while any key is.</summary>
    public ButtonControl AnyKey { get; }

    /// <summary>The characters typed in this frame, as the player's keyboard layout and input method give them.</summary>
    public string TypedText => typedText ??= typed.ToString();

    public TextComposition Composition { get; private set; } = TextComposition.None;

    internal override void BeginFrame()
    {
        if (typed.Length == 0) return;
        typed.Clear();
        typedText = "";
    }

    internal override void Accept(in PendingInput input)
    {
        base.Accept(input);
        if (input.Composition != null) Composition = input.Composition;
        if (input.Text == null) return;
        typed.Append(input.Text);
        typedText = null;
    }

    internal override void Tell(InputControl control)
    {
        base.Tell(control);
        if (control is not KeyControl key) return;
        pressedKeys += key.IsPressed ? 1 : -1;
        AnyKey.Apply(new Vector2(pressedKeys > 0 ? 1 : 0, 0));
    }

    internal override void Release()
    {
        base.Release();
        Composition = TextComposition.None;
    }
}
