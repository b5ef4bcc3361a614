using System.Numerics;
using R3;
using SkiaSharp;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Core;
using Zentoria.Engine.Input;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Text;

namespace Zentoria.Engine.Canvas.Controls;

/// <summary>A line of text that the player types, also with an input method for Japanese. It may wrap where there is room for more lines.</summary>
public sealed class InputField : Selectable, IPointerClickHandler, IDragHandler, ISubmitHandler, IDeselectHandler
{
    const double blinkSeconds = .53;

    readonly TextEditor editor = new();
    readonly KeyRepeat keys = new();
    readonly Subject<string> changed = new();
    readonly Subject<string> submitted = new();
    readonly Subject<string> ended = new();
    readonly Subject<Unit> selected = new();
    readonly Subject<Unit> overfilled = new();

    [Authored] bool _selectsAll;
    [Authored] string _text = "";
    [Authored] Text _label = null!;
    [Authored] InputMarks? _marks;
    [Authored] SceneObject? _placeholder;
    [Authored] int _characterLimit;
    [Authored] bool _isPassword;
    [Authored] bool _wraps;

    TextComposition composition = TextComposition.None;
    long focusedInFrame;
    double caretShownAt;
    float shift;
    bool isStale = true;
    bool isLetterUnfinished;

    /// <summary>After every edit, by the player or through <see cref="Value"/>.</summary>
    public Observable<string> Changed => changed;

    /// <summary>The player confirmed the text.</summary>
    public Observable<string> Submitted => submitted;

    /// <summary>The field lost the keyboard.</summary>
    public Observable<string> EditEnded => ended;

    /// <summary>It became the selected object.</summary>
    public Observable<Unit> Selected => selected;

    /// <summary>Something typed found no room.</summary>
    public Observable<Unit> Overfilled => overfilled;

    public string Value
    {
        get => editor.Text;
        set
        {
            var before = editor.Text;
            SetWithoutNotify(value);
            TellChangeFrom(before);
        }
    }

    /// <summary>What is seen: dots for a password, and what an input method is still putting together.</summary>
    public string DisplayedText
    {
        get
        {
            Show();
            return _label.Value;
        }
    }

    public int CaretPosition
    {
        get => editor.Caret;
        set
        {
            editor.MoveTo(value, false);
            Touch();
        }
    }

    /// <summary>Most characters, 0 for any number.</summary>
    public int CharacterLimit
    {
        get => editor.Limit;
        set
        {
            editor.Limit = _characterLimit = value;
            Touch();
        }
    }

    public bool IsPassword
    {
        get => _isPassword;
        set
        {
            _isPassword = value;
            Touch();
        }
    }

    /// <summary>The character before the caret may still become another one. It is underlined like what an input method still works on.</summary>
    public bool IsLetterUnfinished
    {
        get => isLetterUnfinished;
        set
        {
            isLetterUnfinished = value;
            isStale = true;
        }
    }

    /// <summary>Text goes on in a new line, so up and down move the caret, too, and Enter begins one.</summary>
    public bool Wraps => _wraps;

    /// <summary>What is typed first replaces the text that stood there, as suits a proposal.</summary>
    public bool SelectsAll => _selectsAll;

    /// <summary>Whoever draws the characters in the field's place tells which of them a point of the screen lies before.</summary>
    public Func<Vector2, int?>? FindCharacter { get; set; }

    /// <summary>Whether something typed is not meant for the field. It then replaces nothing either.</summary>
    public Func<string, bool>? Ignores { get; set; }

    /// <summary>Keys on the screen write at the caret. Amid the text it is therefore seen while the field does not have the keyboard, too.</summary>
    public bool HasKeysBeside { get; set; }

    /// <summary>Whether typed text goes into it.</summary>
    public bool IsFocused { get; private set; }

    internal override string? Setting => IsFocused ? "focus" : null;

    public void SetWithoutNotify(string text)
    {
        editor.Set(text);
        Touch();
    }

    /// <summary>As if the player typed it.</summary>
    public void Write(string typed)
    {
        var before = editor.Text;
        Type(typed);
        TellChangeFrom(before);
    }

    /// <summary>As if the player pressed Backspace.</summary>
    public void DeleteBack()
    {
        var before = editor.Text;
        editor.DeleteBack(word: false);
        TellChangeFrom(before);
    }

    /// <summary>What is typed next replaces everything.</summary>
    public bool IsAllSelected => editor.Text.Length > 0 && Math.Abs(editor.Caret - editor.Anchor) == editor.Text.Length;

    /// <summary>A press that only gives the keyboard back leaves it so.</summary>
    public void SelectAll()
    {
        editor.SelectAll();
        Touch();
    }

    /// <summary>Takes the keyboard. Caret and selection are where they were left, unless a proposal stands there.</summary>
    public void Activate()
    {
        if (!IsActiveAndEnabled || !IsInteractable()) return;
        EventSystem.Instance.Select(Object);
        if (IsFocused) return;
        IsFocused = true;
        focusedInFrame = App.Current.Time.FrameCount;
        if (_selectsAll) editor.SelectAll();
        Touch();
    }

    public void Deactivate()
    {
        if (!IsFocused) return;
        IsFocused = false;
        composition = TextComposition.None;
        InputSystem.Instance.TextEntry.End();
        Touch();
        ended.OnNext(editor.Text);
    }

    /// <summary>Tells listeners that editing ended with this text.</summary>
    public void RaiseEditEnded(string text) => ended.OnNext(text);

    public override void OnSelect() => selected.OnNext(Unit.Default);

    public void OnDeselect() => Deactivate();

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (e.Button != PointerButton.Left || !IsInteractable()) return;
        var isKept = !IsFocused && (_selectsAll || IsAllSelected);
        Activate();
        if (!isKept) PutCaret(e.Position, false);
    }

    void IPointerClickHandler.OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left) Activate();
    }

    void IDragHandler.OnDrag(PointerEvent e)
    {
        if (IsFocused) PutCaret(e.Position, true);
    }

    void ISubmitHandler.OnSubmit()
    {
        submitted.OnNext(editor.Text);
        Deactivate();
    }

    protected override void OnCreated()
    {
        editor.Limit = _characterLimit;
        if (editor.Text.Length == 0) editor.Set(_text);
        _label.HasMarkup = false;
        _label.Wraps = _wraps;
    }

    protected override void OnLateFrame()
    {
        // Whatever focused the field in this frame has dealt with the key that did it.
        if (IsFocused && App.Current.Time.FrameCount > focusedInFrame && InputSystem.Instance.Keyboard is { } keyboard) Read(keyboard);
        if (IsFocused && !IsInteractable()) Deactivate();
        Show();
        Blink();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Deactivate();
    }

    protected override void OnDestroyed()
    {
        changed.Dispose();
        submitted.Dispose();
        ended.Dispose();
        selected.Dispose();
        overfilled.Dispose();
    }

    void Read(Keyboard keyboard)
    {
        if (!ReferenceEquals(keyboard.Composition, composition))
        {
            composition = keyboard.Composition;
            Touch();
        }
        var before = editor.Text;
        if (keyboard.TypedText.Length > 0) Type(keyboard.TypedText);
        // While text is being composed, keys belong to the input method.
        else if (composition.Text.Length == 0) Edit(keyboard);
        TellChangeFrom(before);
    }

    void TellChangeFrom(string before)
    {
        if (editor.Text == before) return;
        Touch();
        changed.OnNext(editor.Text);
    }

    void Type(string typed)
    {
        if (Ignores?.Invoke(typed) == true) return;
        if (typed.AsSpan().IndexOfAnyInRange('\0', '\x1f') >= 0) typed = string.Concat(typed.Where(x => !char.IsControl(x) || (_wraps && x == '\n')));
        if (!editor.Insert(typed)) overfilled.OnNext(Unit.Default);
        Touch();
    }

    void Edit(Keyboard keyboard)
    {
        var time = App.Current.Time.UnscaledTime;
        var selects = keyboard[Key.LeftShift].IsPressed || keyboard[Key.RightShift].IsPressed;
        var commands = keyboard[Key.LeftCtrl].IsPressed || keyboard[Key.RightCtrl].IsPressed || keyboard[Key.LeftMeta].IsPressed
            || keyboard[Key.RightMeta].IsPressed;
        var (caret, anchor) = (editor.Caret, editor.Anchor);

        if (keys.Acts(keyboard, Key.Backspace, time)) editor.DeleteBack(commands);
        if (keys.Acts(keyboard, Key.Delete, time)) editor.DeleteForward(commands);
        if (keys.Acts(keyboard, Key.LeftArrow, time)) editor.StepBack(commands, selects);
        if (keys.Acts(keyboard, Key.RightArrow, time)) editor.StepForward(commands, selects);
        if (_wraps && keys.Acts(keyboard, Key.UpArrow, time)) MoveLine(1, selects);
        if (_wraps && keys.Acts(keyboard, Key.DownArrow, time)) MoveLine(-1, selects);
        if (keyboard[Key.Home].WasPressedThisFrame) editor.MoveTo(0, selects);
        if (keyboard[Key.End].WasPressedThisFrame) editor.MoveTo(editor.Text.Length, selects);
        if (commands) Command(keyboard);
        if ((caret, anchor) != (editor.Caret, editor.Anchor)) Touch();

        var isEnter = keyboard[Key.Enter].WasPressedThisFrame || keyboard[Key.NumpadEnter].WasPressedThisFrame;
        if (isEnter && _wraps) Type("\n");
        else if (isEnter) ((ISubmitHandler)this).OnSubmit();
        else if (keyboard[Key.Escape].WasPressedThisFrame) Deactivate();
    }

    void Command(Keyboard keyboard)
    {
        if (keyboard[Key.A].WasPressedThisFrame) editor.SelectAll();
        if (keyboard[Key.V].WasPressedThisFrame) Type(Clipboard.Text);
        var cuts = keyboard[Key.X].WasPressedThisFrame;
        if (!editor.HasSelection || _isPassword || !cuts && !keyboard[Key.C].WasPressedThisFrame) return;
        Clipboard.Text = editor.Selection;
        if (cuts) editor.DeleteBack(false);
    }

    static IClipboard Clipboard => App.Current.Services.Get<IClipboard>();

    void MoveLine(int up, bool selects)
    {
        var caret = CaretBox();
        editor.MoveTo(_label.Layout.IndexAt(new Vector2(caret.Left, (caret.Top + caret.Bottom) / 2 + up * (caret.Top - caret.Bottom))), selects);
    }

    void PutCaret(Vector2 screenPoint, bool selects)
    {
        editor.MoveTo(FindCharacter?.Invoke(screenPoint) ?? _label.Layout.IndexAt(_label.ToLayout(screenPoint)), selects);
        Touch();
    }

    /// <summary>Something seen changed; the caret shows itself at once.</summary>
    void Touch()
    {
        isStale = true;
        if (App.CurrentOrNone is { } app) caretShownAt = app.Time.UnscaledTime;
    }

    void Show()
    {
        if (!isStale) return;
        isStale = false;
        var text = _isPassword ? new string('●', editor.Text.Length) : editor.Text;
        _label.Value = composition.Text.Length > 0 ? text[..editor.Start] + composition.Text + text[editor.End..] : text;
        if (_placeholder is not null) _placeholder.Active = _label.Value.Length == 0;
        ScrollToCaret();
        if (_marks is null) return;
        _label.Layout.Select(editor.Start, composition.Text.Length > 0 ? editor.Start : editor.End, _marks.Selection);
        var (start, end) = isLetterUnfinished && editor.Caret > 0 ? (editor.Caret - 1, editor.Caret) : (editor.Start, editor.Start + composition.Text.Length);
        _label.Layout.Select(start, end, _marks.Composition);
        _marks.Rect.AnchoredPosition = _label.Rect.AnchoredPosition;
        if (IsFocused) TellInputMethod();
    }

    TextBox CaretBox() => _label.Layout.CaretAt(composition.Text.Length > 0 ? editor.Start + composition.Caret : editor.Caret);

    /// <summary>Moves a text that is longer than the field so that the caret stays in it.</summary>
    void ScrollToCaret()
    {
        var caret = CaretBox();
        if (_wraps)
        {
            shift = Math.Clamp(shift, Math.Max(0, -caret.Bottom - _label.Rect.Height), Math.Max(0, -caret.Top));
            _label.Rect.AnchoredPosition = _label.Rect.AnchoredPosition with { Y = shift };
            return;
        }
        var width = _label.Rect.Width;
        if (!IsFocused || _label.PreferredWidth <= width) shift = 0;
        else shift = Math.Clamp(shift, caret.Left - width, caret.Left);
        _label.Rect.AnchoredPosition = _label.Rect.AnchoredPosition with { X = -shift };
    }

    void Blink()
    {
        if (_marks is null) return;
        var isSeen = IsFocused
            ? (App.Current.Time.UnscaledTime - caretShownAt) % (2 * blinkSeconds) < blinkSeconds
            : HasKeysBeside && editor.Caret < editor.Text.Length && IsInteractable();
        _marks.Caret = isSeen ? CaretBox() : null;
    }

    /// <summary>Its window of choices opens beside the field.</summary>
    void TellInputMethod()
    {
        var min = Rect.ToScreen(Rect.Rect.Min);
        var max = Rect.ToScreen(Rect.Rect.Max);
        var caret = _label.Rect.ToScreen(_label.FromLayout(new Vector2(CaretBox().Left, 0)));
        InputSystem.Instance.TextEntry.Begin(new SKRect(min.X, min.Y, max.X, max.Y), caret.X - min.X);
    }
}
