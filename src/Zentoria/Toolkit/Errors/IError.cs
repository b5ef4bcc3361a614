namespace Zentoria.Toolkit.Errors;

/// <summary>A failure that the player must see, with the buttons to offer.</summary>
public interface IError
{
    string Text { get; }
    int Code { get; }
    bool ShowContactSupport { get; }
    bool ShowExitGameButton { get; }
    bool AllowRetry => RetryAction is not null;
    Action? RetryAction { get; }
}

public sealed record BasicError(int Code, string Text, bool ShowContactSupport, Action? RetryAction, bool ShowExitGameButton) : IError;
