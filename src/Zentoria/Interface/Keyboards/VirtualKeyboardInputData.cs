using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Keyboards;

/// <summary>The text typed on a keyboard, with its limit, its caret and everything that may be told about it.</summary>
public sealed class VirtualKeyboardInputData : Component
{
    const float DoubleCharThreshold = .05f;

    [Authored] Optional<int> _initCharLimit;
    [Authored] bool _cleanBalises = true;
    [Authored] bool _allowPhysicalKeyboardSupport;
    [Authored] CharMapping[] _replacedChars = [];
    [Authored] bool _alwaysTrimInput = true;

    readonly ObservableValue<string> _value = new("");
    readonly ObservableValue<int> _charLimit = new();
    readonly ObservableValue<int> _caretPosition = new();
    readonly ObservableValue<bool> _showPlaceHolder = new();
    readonly Subject<(string Text, bool FromInputField)> _onValueChanged = new();
    readonly Subject<string> _onInputSubmit = new();
    readonly Subject<string> _onCorrectAnswer = new();
    readonly Subject<(string Answer, string CorrectAnswer)> _onWrongAnswer = new();
    char _lastChar;
    double _lastCharTime;

    /// <summary>Whether a real keyboard may press the keys.</summary>
    public bool AllowPhysicalKeyboardSupport => _allowPhysicalKeyboardSupport;

    public string Value => _value.Value;
    public ReadOnlyValue<string> ValueProperty => _value;

    /// <summary>0 for none.</summary>
    public ReadOnlyValue<int> CharLimit => _charLimit;

    public ReadOnlyValue<int> CaretPosition => _caretPosition;
    public ReadOnlyValue<bool> ShowPlaceHolder => _showPlaceHolder;

    /// <summary>Only dots are shown of what is typed.</summary>
    public ObservableValue<bool> IsPassword { get; } = new();
    public Observable<(string Text, bool FromInputField)> OnValueChanged => _onValueChanged;
    public Observable<string> OnInputSubmit => _onInputSubmit;
    public Observable<string> OnCorrectAnswer => _onCorrectAnswer;
    public Observable<(string Answer, string CorrectAnswer)> OnWrongAnswer => _onWrongAnswer;

    protected override void OnCreated()
    {
        if (_initCharLimit.TryGet(out var limit)) _charLimit.SetValue(limit);
    }

    public void SetValue(string value, bool appendCarret, bool fromInputField)
    {
        if (_alwaysTrimInput) value = value.Trim();
        if (_charLimit.Value > 0 && value.Length > _charLimit.Value) value = value[.._charLimit.Value];
        _value.SetValue(value);
        _onValueChanged.OnNext((value, fromInputField));
        if (appendCarret) _caretPosition.SetValue(value.Length);
    }

    public void SetCharLimit(int limit, bool showPlaceHolders)
    {
        _charLimit.SetValue(limit);
        _showPlaceHolder.SetValue(showPlaceHolders);
        _caretPosition.SetValue(0);
    }

    public void SetShowPlaceHolder(bool show) => _showPlaceHolder.SetValue(show);

    public void SetCaretPosition(int position) => _caretPosition.SetValue(position);

    /// <summary>Types a character; the same one twice within an instant counts once when it came from a player's press.</summary>
    public void ProcessCharInput(char c, bool isPhysical)
    {
        if (c == '\0' || (isPhysical && ShouldIgnoreCharInput(c))) return;
        CleanMarkup();
        SetValue(Value + Replace(c), true, false);
    }

    public void AppendSpace() => ProcessCharInput(' ', true);

    public void DeleteLastChar()
    {
        if (Value == "") return;
        CleanMarkup();
        SetValue(WithoutLastChar(), true, false);
    }

    public void ReplaceLastChar(char newChar)
    {
        if (Value == "") return;
        CleanMarkup();
        SetValue(WithoutLastChar() + newChar, true, false);
    }

    public void ValidateInput()
    {
        CleanMarkup();
        _onInputSubmit.OnNext(Value);
    }

    /// <summary>Empties the text and tells so, even when it was empty.</summary>
    public void Reset() => _value.SetValue("", forceNotify: true);

    /// <summary>The null character when there is none.</summary>
    public char GetLastChar() => Value is [.., var last] ? last : '\0';

    public bool ReachedCharLimit() => _charLimit.Value > 0 && Value.Trim().Length >= _charLimit.Value;

    public void NotifyCorrectAnswer(string answer) => _onCorrectAnswer.OnNext(answer);

    public void NotifyWrongAnswer(string answer, string correctAnswer) => _onWrongAnswer.OnNext((answer, correctAnswer));

    public bool ShouldIgnoreCharInput(char c)
    {
        var now = App.Current.Time.UnscaledTime;
        if (c == _lastChar && now - _lastCharTime < DoubleCharThreshold) return true;
        (_lastChar, _lastCharTime) = (c, now);
        return false;
    }

    char Replace(char c) => Array.Find(_replacedChars, x => x.Origin == c)?.New ?? c;

    string WithoutLastChar() => Value is [.. var rest, _] ? rest : "";

    void CleanMarkup()
    {
        if (_cleanBalises) _value.SetValue(Value.WithoutBBCode());
    }
}
