namespace Zentoria.Online.BackEnd;

/// <summary>Why the server refused. The first three are our own: no refusal came at all.</summary>
public enum BackEndErrorCode
{
    NoAnswer = 1,
    AnswerNotUnderstood = 2,
    SessionExpired = 3,
    InvalidParameters = 1000,
    AccountNotFound = 1001,
    InvalidEmailAddress = 1005,
    EmailAddressNotAvailable = 1006,
    InvalidPassword = 1008,
    InvalidEmailOrPassword = 1142,
    FileOperationPending = 1350
}

public sealed class BackEndError
{
    public int Code = 0;
    public string? Message = null;
    public Dictionary<string, string[]>? Details = null;

    public BackEndError() { }

    public BackEndError(BackEndErrorCode code, string message) => (Code, Message) = ((int)code, message);

    /// <summary>The name of the code, or its number when the game does not know it.</summary>
    public string CodeName => ((BackEndErrorCode)Code).ToString();
}

public sealed class BackEndCustomError(BackEndError error) : Exception($"{error.Message} - Code {error.Code}")
{
    public BackEndError BackEndError { get; } = error;

    public BackEndErrorCode Code => (BackEndErrorCode)BackEndError.Code;
}
