using Zentoria.Interface.Buttons;
using Zentoria.Interface.Widgets;
using Zentoria.Online.BackEnd;
using Zentoria.Toolkit.Errors;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Online.Accounts;

/// <summary>A form that asks the server for something, one request at a time.</summary>
public abstract class AccountForm : Component, IProcessor, IEmailInputHandler
{
    [Authored] protected ErrorData _emailNotValidError = null!;
    [Authored] ErrorData _onlineFeatureNotActivatedError = null!;

    readonly ObservableValue<string> _email = new("");
    readonly ObservableValue<string> _emailError = new("");
    readonly ObservableValue<bool> _isProcessAvailable = new();
    readonly Subject<Unit> _successEvent = new();
    readonly SerialDisposable _requestDisposable = new();
    bool _isProcessing;

    public string Email => _email.Value;
    public ReadOnlyValue<string> EmailProperty => _email;
    public ReadOnlyValue<string> EmailError => _emailError;
    public ReadOnlyValue<bool> IsProcessAvailable => _isProcessAvailable;
    public Observable<Unit> SuccessEvent => _successEvent;

    protected virtual bool IsFilled => Email.IsEmailAddress();

    protected override void OnCreated() => _requestDisposable.AddTo(this);

    public void SetEmail(string email)
    {
        _email.SetValue(email);
        _emailError.SetValue(email == "" || email.IsEmailAddress() ? "" : _emailNotValidError.Text);
        RefreshAvailability();
    }

    public void Process() => Process(isRetry: false);

    protected abstract void Process(bool isRetry);

    protected void Ask<T>(Observable<T> request, Action<T> onAnswer, Action<Exception> onError)
    {
        // The answer may start the next request, which takes the place of this one.
        var subscription = new SingleAssignmentDisposable();
        _requestDisposable.Disposable = subscription;
        SetProcessing(true);
        subscription.Disposable = request.Take(1).Subscribe(answer =>
        {
            SetProcessing(false);
            onAnswer(answer);
        }, result =>
        {
            if (result.Exception is not { } error) return;
            SetProcessing(false);
            onError(error);
        });
    }

    protected void SetProcessing(bool isProcessing)
    {
        _isProcessing = isProcessing;
        RefreshAvailability();
    }

    protected void RefreshAvailability() => _isProcessAvailable.SetValue(IsFilled && !_isProcessing);

    protected void ShowEmailError(ErrorData error) => _emailError.SetValue(error.Text);

    /// <summary>The server was not asked at all.</summary>
    protected void TellOffline() => ErrorManager.Instance.NotifyError(_onlineFeatureNotActivatedError);

    protected void TellSuccess() => _successEvent.OnNext(Unit.Default);

    protected static BackEndErrorCode? CodeOf(Exception error) => (error as BackEndCustomError)?.Code;
}

public abstract class AccountFormWithPassword : AccountForm, IPasswordInputHandler
{
    const int shortestPassword = 6;

    [Authored] GameText _passwordNotValidErrorText = new();

    readonly ObservableValue<string> _password = new("");
    readonly ObservableValue<string> _passwordError = new("");

    public ReadOnlyValue<string> PasswordProperty => _password;
    public ReadOnlyValue<string> PasswordError => _passwordError;

    protected string PasswordNotValidText => _passwordNotValidErrorText.ToString().Replace("#VALUE", shortestPassword.ToString(), StringComparison.Ordinal);

    protected override bool IsFilled => base.IsFilled && IsPasswordValid(_password.Value);

    public void SetPassword(string password)
    {
        _password.SetValue(password);
        ShowPasswordError(password == "" || IsPasswordValid(password) ? "" : PasswordNotValidText);
        RefreshAvailability();
    }

    protected virtual bool IsPasswordValid(string password) => password.Length >= shortestPassword;

    protected void ShowPasswordError(string text) => _passwordError.SetValue(text);
}
