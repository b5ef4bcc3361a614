using Zentoria.Engine.Canvas;
using Zentoria.Input;

namespace Zentoria.Interface.Keyboards;

/// <summary>Types its character. The same key of a real keyboard presses it, where the keyboard allows that.</summary>
public class KeyboardCharKey : KeyboardKey
{
    [Authored] char _c;
    [Authored] bool _preventKeyboardMapping;
    [Authored] bool _dontSynchronizeTextView;

    Text? text;
    VirtualKeyboardInputData inputData = null!;
    // Shift and caps lock of the real keyboard count, whatever the keys on the screen show.
    bool isTypedCapital;

    public virtual char Value => _c;

    protected VirtualKeyboardInputData InputData => inputData;

    Text? Text => text ??= GetInChildren<Text>(includeInactive: true);

    protected override void OnCreated()
    {
        base.OnCreated();
        inputData = GetInParents<VirtualKeyboardInputData>()!;
    }

    protected override void OnStart()
    {
        base.OnStart();
        RefreshView();
    }

    protected override void OnLateFrame()
    {
        if (!AllowPhysicalSupport() || !IsInteractable() || InputUtils.IsInputFieldActive()) return;
        if (Keyboard.Typed is not { } typed || char.ToLowerInvariant(typed) != char.ToLowerInvariant(_c)) return;
        isTypedCapital = char.IsUpper(typed) && Keyboard.HasCapitals;
        PressByKeyboard();
        isTypedCapital = false;
    }

    public bool AllowPhysicalSupport() => inputData.AllowPhysicalKeyboardSupport && !_preventKeyboardMapping;

    public void SetChar(char c)
    {
        _c = c;
        RefreshView();
    }

    public void SetAlpha(float alpha)
    {
        if (Text is { } text) text.Alpha = alpha;
    }

    public void RefreshView()
    {
        if (!_dontSynchronizeTextView && Text is { } text) text.Value = Value == '\0' ? "" : Value.ToString();
    }

    public void ToUpperCase() => SetChar(char.ToUpperInvariant(_c));

    public void ToLowerCase() => SetChar(char.ToLowerInvariant(_c));

    public void CharPressAction() => inputData.ProcessCharInput(isTypedCapital ? char.ToUpperInvariant(Value) : Value, true);

    protected override void KeyAction() => CharPressAction();
}
