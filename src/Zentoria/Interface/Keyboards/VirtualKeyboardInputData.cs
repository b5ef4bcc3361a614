using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Keyboards;

/// <summary>The text typed on a keyboard, with its limit, its caret and everything that may be told about it.</summary>
public sealed class VirtualKeyboardInputData : Component
{
    const float doubleCharThreshold = .05f;

    [Authored] Optional<int> _initCharLimit;
    [Authored] bool _cleanBalises = true;
    [Authored] bool _allowPhysicalKeyboardSupport;
    [Authored] CharMapping[] _replacedChars = [];
    [Authored] bool _alwaysTrimInput = true;

    readonly ObservableValue<string> value = new("");
    readonly ObservableValue<int> charLimit = new();
    readonly ObservableValue<int> caretPosition = new();
    readonly ObservableValue<bool> showPlaceHolder = new();
    readonly Subject<(string Text, bool FromInputField)> onValueChanged = new();
    readonly Subject<string> onInputSubmit = new();
    readonly Subject<string> onCorrectAnswer = new();
    readonly Subject<(string Answer, string CorrectAnswer)> onWrongAnswer = new();
    readonly Subject<string> onSentBack = new();
    readonly Subject<string> onRemark = new();
    char lastChar;
    double lastCharTime;

    /// <summary>Whether a real keyboard may press the keys.</summary>
    public bool AllowPhysicalKeyboardSupport => _allowPhysicalKeyboardSupport;

    public string Value => value.Value;
    public ReadOnlyValue<string> ValueProperty => value;

    /// <summary>The next key writes over it or deletes it as a whole. A text field beside the keys shows and changes it.</summary>
    public ObservableValue<bool> IsAllSelected { get; } = new();

    /// <summary>It comes from a real keyboard, not from the keys on the screen.</summary>
    public bool IsTyped { get; private set; }

    /// <summary>0 for none.</summary>
    public ReadOnlyValue<int> CharLimit => charLimit;

    /// <summary>Where the keys write and delete. A text field beside them has its caret there, too.</summary>
    public ReadOnlyValue<int> CaretPosition => caretPosition;

    public string TextBeforeCaret => Value[..caretPosition.Value];

    public ReadOnlyValue<bool> ShowPlaceHolder => showPlaceHolder;

    /// <summary>Only dots are shown of what is typed.</summary>
    public ObservableValue<bool> IsPassword { get; } = new();

    /// <summary>It begins with a capital.</summary>
    public bool IsName { get; set; }

    /// <summary>Pressed again, it changes the character before the caret instead of typing another. Nobody's, once that character is finished.</summary>
    public ObservableValue<KeyboardKey?> KeyOfLastChar { get; } = new();

    public Observable<(string Text, bool FromInputField)> OnValueChanged => onValueChanged;
    public Observable<string> OnInputSubmit => onInputSubmit;
    public Observable<string> OnCorrectAnswer => onCorrectAnswer;
    public Observable<(string Answer, string CorrectAnswer)> OnWrongAnswer => onWrongAnswer;
    /// <summary>Neither right nor wrong: the player may write it otherwise. It tells the key of the text that says how.</summary>
    public Observable<string> OnSentBack => onSentBack;
    /// <summary>The text is taken, and a text with this key says what to know about how it was typed.</summary>
    public Observable<string> OnRemark => onRemark;

    protected override void OnCreated()
    {
        if (_initCharLimit.TryGet(out var limit)) charLimit.SetValue(limit);
    }

    public void SetValue(string value, bool appendCarret, bool fromInputField)
    {
        IsTyped = fromInputField;
        KeyOfLastChar.SetValue(null);
        if (_alwaysTrimInput) value = value.Trim();
        caretPosition.SetValue(appendCarret ? value.Length : Math.Min(caretPosition.Value, value.Length));
        this.value.SetValue(value);
        IsAllSelected.SetValue(false);
        onValueChanged.OnNext((value, fromInputField));
    }

    public void SetCharLimit(int limit, bool showPlaceHolders)
    {
        charLimit.SetValue(limit);
        showPlaceHolder.SetValue(showPlaceHolders);
    }

    public void SetShowPlaceHolder(bool show) => showPlaceHolder.SetValue(show);

    public void SetCaretPosition(int position)
    {
        position = Math.Min(position, Value.Length);
        if (position == caretPosition.Value) return;
        caretPosition.SetValue(position);
        KeyOfLastChar.SetValue(null);
    }

    /// <summary>Types a character while there is room; the same one twice within an instant counts once when it came from a player's press.</summary>
    public void ProcessCharInput(char c, bool isPhysical)
    {
        if (c == '\0' || (isPhysical && ShouldIgnoreCharInput(c))) return;
        CleanMarkup();
        if (IsAllSelected.Value) Write(Replace(c).ToString(), "");
        else if (charLimit.Value <= 0 || Value.Length < charLimit.Value) Write(TextBeforeCaret + Replace(c), TextBehindCaret);
    }

    public void AppendSpace() => ProcessCharInput(' ', true);

    public void DeleteLastChar()
    {
        if (Value == "") return;
        CleanMarkup();
        if (IsAllSelected.Value) Write("", "");
        else if (TextBeforeCaret is [.. var rest, _]) Write(rest, TextBehindCaret);
    }

    public void ReplaceLastChar(char newChar)
    {
        CleanMarkup();
        if (TextBeforeCaret is [.. var rest, _]) Write(rest + newChar, TextBehindCaret);
    }

    public void ValidateInput()
    {
        CleanMarkup();
        onInputSubmit.OnNext(Value);
    }

    /// <summary>Empties the text and tells so, even when it was empty.</summary>
    public void Reset()
    {
        KeyOfLastChar.SetValue(null);
        caretPosition.SetValue(0);
        value.SetValue("", forceNotify: true);
        IsAllSelected.SetValue(false);
    }

    /// <summary>The one before the caret; the null character when there is none.</summary>
    public char GetLastChar() => TextBeforeCaret is [.., var last] ? last : '\0';

    public bool ReachedCharLimit() => charLimit.Value > 0 && Value.Trim().Length >= charLimit.Value;

    public void NotifyCorrectAnswer(string answer) => onCorrectAnswer.OnNext(answer);

    public void NotifyWrongAnswer(string answer, string correctAnswer)
    {
        IsAllSelected.SetValue(true);
        onWrongAnswer.OnNext((answer, correctAnswer));
    }

    public void SendBack(string reasonKey)
    {
        // でs only lacks its u. Nobody has to delete anything else first.
        IsAllSelected.SetValue(Value is not [.., >= 'a' and <= 'z']);
        onSentBack.OnNext(reasonKey);
    }

    public void Remark(string key) => onRemark.OnNext(key);

    public bool ShouldIgnoreCharInput(char c)
    {
        var now = App.Current.Time.UnscaledTime;
        if (c == lastChar && now - lastCharTime < doubleCharThreshold) return true;
        (lastChar, lastCharTime) = (c, now);
        return false;
    }

    string TextBehindCaret => Value[caretPosition.Value..];

    char Replace(char c) => Array.Find(_replacedChars, x => x.Origin == c)?.New ?? c;

    void Write(string beforeCaret, string behindCaret)
    {
        caretPosition.SetValue(beforeCaret.Length);
        SetValue(beforeCaret + behindCaret, appendCarret: false, fromInputField: false);
    }

    void CleanMarkup()
    {
        if (!_cleanBalises) return;
        var text = Value.WithoutBBCode();
        caretPosition.SetValue(Math.Min(caretPosition.Value, text.Length));
        value.SetValue(text);
    }
}
