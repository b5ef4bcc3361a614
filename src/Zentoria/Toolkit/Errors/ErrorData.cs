using Zentoria.Toolkit.Texts;

namespace Zentoria.Toolkit.Errors;

/// <summary>An authored error. It can be told as it is or with another text, and never offers another try.</summary>
public sealed class ErrorData : DataAsset, IError
{
    [Authored] int _code = 0;
    [Authored] GameText _text = new();
    [Authored] bool _addContactSupportButton = true;
    [Authored] bool _showExitGameButton = false;

    public string Text => _text;
    public int Code => _code;
    public bool ShowContactSupport => _addContactSupportButton;
    public bool ShowExitGameButton => _showExitGameButton;
    public Action? RetryAction => null;

    public Exception ToException() => new(Text);

    public BasicError OverrideText(string newText) => new(Code, newText, ShowContactSupport, null, ShowExitGameButton);
}
