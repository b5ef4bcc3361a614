namespace Zentoria.Toolkit.Errors;

/// <summary>The one stream through which every error reaches the player.</summary>
public sealed class ErrorManager : AppWide<ErrorManager>
{
    const int exceptionCode = 99;

    readonly Subject<IError> onError = new();

    public Observable<IError> OnError => onError;

    public void NotifyError(IError error) => onError.OnNext(error);

    public void NotifyError(Exception exception, bool contactSupport = false, Action? retryAction = null) =>
        NotifyError(new BasicError(exceptionCode, exception.Message, contactSupport, retryAction, ShowExitGameButton: false));
}
