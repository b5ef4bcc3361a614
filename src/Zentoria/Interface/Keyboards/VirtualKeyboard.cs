using Zentoria.Engine.Input;

namespace Zentoria.Interface.Keyboards;

/// <summary>Owns the keys beneath it and tells which one was pressed.</summary>
public sealed class VirtualKeyboard : Component
{
    readonly Subject<KeyboardKey> keyPressed = new();
    readonly Queue<char> typed = new();
    KeyboardKey[]? keys;
    long lastPressFrame = -1;

    public Observable<KeyboardKey> KeyPressed => keyPressed;

    /// <summary>While a key acts, still the one before it.</summary>
    public KeyboardKey? LastKeyPressed { get; private set; }

    public bool WasKeyPressedThisFrame => lastPressFrame == App.Current.Time.FrameCount;

    /// <summary>What a real keyboard types in this frame. Quick players type several letters within one; each gets its own.</summary>
    public char? Typed { get; private set; }

    public int NCharKeys => GetKeys().Count(static x => x is KeyboardCharKey);

    /// <summary>There is a key for them.</summary>
    public bool HasCapitals => Object.GetInChildren<KeyboardCapLockKey>(includeInactive: true) is not null;

    protected override void OnFrame()
    {
        foreach (var c in InputSystem.Instance.Keyboard?.TypedText ?? "") typed.Enqueue(c);
        Typed = typed.TryDequeue(out var next) ? next : null;
    }

    protected override void OnDisabled()
    {
        typed.Clear();
        Typed = null;
    }

    /// <summary>Found once; keys added later are never seen.</summary>
    public KeyboardKey[] GetKeys() => keys ??= [.. Object.GetAllInChildren<KeyboardKey>(includeInactive: true)];

    public void PressKey(KeyboardKey key)
    {
        keyPressed.OnNext(key);
        LastKeyPressed = key;
        lastPressFrame = App.Current.Time.FrameCount;
    }

    public void Enable() => EnableKeysOfType<KeyboardKey>();

    public void Disable() => DisableKeysOfType<KeyboardKey>();

    public void EnableKeysOfType<T>() where T : KeyboardKey
    {
        foreach (var key in GetKeys())
            if (key is T) key.Enable();
    }

    public void DisableKeysOfType<T>() where T : KeyboardKey
    {
        foreach (var key in GetKeys())
            if (key is T) key.Disable();
    }

    public void EnableKeysOfTypeButExcept<T, TExcept>() where T : KeyboardKey where TExcept : KeyboardKey
    {
        foreach (var key in GetKeys())
            if (key is T and not TExcept) key.Enable();
    }

    public void DisableKeysOfTypeButExcept<T, TExcept>() where T : KeyboardKey where TExcept : KeyboardKey
    {
        foreach (var key in GetKeys())
            if (key is T and not TExcept) key.Disable();
    }
}
