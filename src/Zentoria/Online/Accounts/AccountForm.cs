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

    readonly ObservableValue<string> email = new("");
    readonly ObservableValue<string> emailError = new("");
    readonly ObservableValue<bool> isProcessAvailable = new();
    readonly Subject<Unit> successEvent = new();
    readonly SerialDisposable requestDisposable = new();
    bool isProcessing;

    public string Email => email.Value;
    public ReadOnlyValue<string> EmailProperty => email;
    public ReadOnlyValue<string> EmailError => emailError;
    public ReadOnlyValue<bool> IsProcessAvailable => isProcessAvailable;
    public Observable<Unit> SuccessEvent => successEvent;

    protected virtual bool IsFilled => Email.IsEmailAddress();

    protected override void OnCreated() => requestDisposable.AddTo(this);

    public void SetEmail(string email)
    {
        this.email.SetValue(email);
        emailError.SetValue(email == "" || email.IsEmailAddress() ? "" : _emailNotValidError.Text);
        RefreshAvailability();
    }

    public void Process() => Process(isRetry: false);

    protected abstract void Process(bool isRetry);

    protected void Ask<T>(Observable<T> request, Action<T> onAnswer, Action<Exception> onError)
    {
        // The answer may start the next request, which takes the place of this one.
        var subscription = new SingleAssignmentDisposable();
        requestDisposable.Disposable = subscription;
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
        this.isProcessing = isProcessing;
        RefreshAvailability();
    }

    protected void RefreshAvailability() => isProcessAvailable.SetValue(IsFilled && !isProcessing);

    protected void ShowEmailError(ErrorData error) => emailError.SetValue(error.Text);

    /// <summary>Tells the player that the online features are off, so the server was not asked.</summary>
    protected void TellOffline() => ErrorManager.Instance.NotifyError(_onlineFeatureNotActivatedError);

    protected void TellSuccess() => successEvent.OnNext(Unit.Default);

    protected static BackEndErrorCode? CodeOf(Exception error) => (error as BackEndCustomError)?.Code;
}

public abstract class AccountFormWithPassword : AccountForm, IPasswordInputHandler
{
    const int shortestPassword = 6;

    [Authored] GameText _passwordNotValidErrorText = new();

    readonly ObservableValue<string> password = new("");
    readonly ObservableValue<string> passwordError = new("");

    public ReadOnlyValue<string> PasswordProperty => password;
    public ReadOnlyValue<string> PasswordError => passwordError;

    protected string PasswordNotValidText =>
        _passwordNotValidErrorText.ToString().Replace("#VALUE", shortestPassword.ToCultureString(), StringComparison.Ordinal);

    protected override bool IsFilled => base.IsFilled && IsPasswordValid(password.Value);

    public void SetPassword(string password)
    {
        this.password.SetValue(password);
        ShowPasswordError(password == "" || IsPasswordValid(password) ? "" : PasswordNotValidText);
        RefreshAvailability();
    }

    protected virtual bool IsPasswordValid(string password) => password.Length >= shortestPassword;

    protected void ShowPasswordError(string text) => passwordError.SetValue(text);
}
