/*
 * Sends a survey's letter by e-mail where wanted and tells the player how the sending goes. When
 * SurveyDataContainer reports a letter as sent, the status view shows its first message, while the
 * e-mail sender waits a moment, asks the toggle and opens the mail application. Its Opened stream
 * leads back to the status view, which therefore needs the sender on the same object. Success and
 * failure of the form come from the container's own streams.
 */
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Text;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Popups;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Toasts;
using Zentoria.Save.Player;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Files;
using Zentoria.Toolkit.Platforms;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Online.Surveys;

/// <summary>Whether the letter also goes by e-mail. Without a form there is no other way, and nothing to choose.</summary>
[Requires(typeof(Toggle))]
public sealed class UserFeedbackEmailToggle : Component
{
    [Authored] SceneObject _choice = null!;

    /// <summary>
    /// Without a form this is true whatever the toggle shows, as OnEnabled switches that off.
    /// </summary>
    public bool IsOn => !SurveyDataContainer.HasForm || Get<Toggle>()!.IsOn;

    protected override void OnEnabled()
    {
        // The choice does not outlast a showing. With a form but no address the choice is hidden
        // and the toggle stays off, so no mail is opened.
        Get<Toggle>()!.IsOn = false;
        _choice.Active = SurveyDataContainer.HasForm && OnlineSettings.Current.Email is not null;
    }
}

/// <summary>Opens the player's mail application with the letter, ready to send.</summary>
[Requires(typeof(SurveyDataContainer))]
public sealed class UserFeedbackEmailSender : Component
{
    const float openDelaySec = .3f;

    static readonly string rule = new('-', 32);

    [Authored] UserFeedbackEmailToggle _toggle = null!;
    [Authored] StaticDataHolder<string> _supportEmail = null!;
    [Authored] GameText _emailText = new();
    [Authored] PlayerIdSavedData _playerId = null!;

    readonly Subject<Unit> opened = new();

    /// <summary>The mail application has the letter; whether it is sent, the game does not know.</summary>
    public Observable<Unit> Opened => opened;

    /// <summary>
    /// The toggle is read after the delay, not when the letter is sent. Both subscriptions end with
    /// this component, so one that is gone opens no mail.
    /// </summary>
    protected override void OnStart() => Get<SurveyDataContainer>()!.SurveySentObservable
        .Subscribe(response => RealTime.Wait(openDelaySec).Subscribe(_ => OpenEmailApplicationIfNeeded(response)).AddTo(this)).AddTo(this);

    public void OpenEmailApplicationIfNeeded(SurveyResponse response)
    {
        // The order matters: with the toggle off the mail application is not even tried, and
        // Opened fires only when Open has returned true.
        if (_toggle.IsOn && SupportMail.Open(_supportEmail.Value, GetEmailSubject(), GetEmailBody(response))) opened.OnNext(Unit.Default);
    }

    public string GetEmailSubject() => $"Feedback [{_playerId.Id}]";

    /// <summary>
    /// The four empty strings become four blank lines between the text and the first rule. Only the
    /// values of the responses are listed, without their keys: answers "a" and "b" give "a;b".
    /// </summary>
    public string GetEmailBody(SurveyResponse response) =>
        string.Join('\n', [_emailText, "", "", "", "", rule, "Metadata:", string.Join(';', response.Responses.Values), rule]);
}

/// <summary>Says what may be written, and how much.</summary>
public sealed class UserFeedbackPlaceholderText : BasicText
{
    const string translationKey = "Survey/SimpleFeedback/Placeholder";

    /// <summary>
    /// The limit is read at each enabling, so the question must be set before that.
    /// </summary>
    protected override void OnEnabled() => SetText(new LocalizedString(translationKey)
        .WithParameters([("#VALUE", GetInParents<SurveyQuestionDataContainer>()!.Question.LimitChar.ToCultureString())]));
}

/// <summary>Tells how the letter is getting on.</summary>
[Requires(typeof(SurveyDataContainer))]
public sealed class UserFeedbackSentStatusView : Component
{
    const string sendingKey = "Survey/FeedbackSending";
    const string mailOpenedKey = "Survey/MailOpened";
    const string sentSuccessKey = "Survey/FeedbackSuccess";
    const string sentFailedKey = "Survey/FeedbackError";
    const string noInternetKey = "Basic/NoInternet";

    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] GameSound? _successSound = null;
    [Authored] GameSound? _thankYouSound = null;
    [Authored] GameColor _color = null!;
    [Authored] GameColor _successColor = null!;
    [Authored] GameColor _errorColor = null!;

    protected override void OnStart()
    {
        var data = Get<SurveyDataContainer>()!;
        // Without a form only the mail application is involved, so no message about sending
        // appears.
        data.SurveySentObservable.Where(static _ => SurveyDataContainer.HasForm).Subscribe(_ => DisplaySendingMessage()).AddTo(this);
        Get<UserFeedbackEmailSender>()!.Opened.Subscribe(_ => Create(mailOpenedKey, _color)?.Show(1.5f)).AddTo(this);
        data.SurveySentSuccess.Subscribe(_ => DisplaySuccessMessage()).AddTo(this);
        data.SurveySentFailed.Subscribe(DisplayFailMessage).AddTo(this);
    }

    public void DisplaySendingMessage() => Create(sendingKey, _color)?.Show(.75f);

    public void DisplaySuccessMessage() => Create(sentSuccessKey, _successColor)?.SetSound(_thankYouSound).SetSecondarySound(_successSound).Show(1.5f);

    /// <summary>
    /// Shows two messages: first that it failed, then why.
    /// </summary>
    public void DisplayFailMessage(Exception error)
    {
        Create(sentFailedKey, _errorColor)?.Show(1.5f);
        MicroMessageManager.Instance?.Create(_microMessage)
            .SetText(error is NoInternetException ? new LocalizedString(noInternetKey) : TextMarkup.Escape(error.Message))
            .SetTextColor(_errorColor.Color).Show(2);
    }

    /// <summary>
    /// Gives null while there is no message manager; the callers then show nothing.
    /// </summary>
    MicroMessageBuilder? Create(string key, GameColor color) =>
        MicroMessageManager.Instance?.Create(_microMessage).SetText(new LocalizedString(key)).SetTextColor(color.Color);
}
