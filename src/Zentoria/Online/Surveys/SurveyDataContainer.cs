using Zentoria.Toolkit.Analytics;
using Zentoria.Toolkit.Platforms;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Online.Surveys;

public enum SurveyStatus { OK, FillMissing }

/// <summary>The survey that the player is answering. It begins anew whenever it is shown.</summary>
public sealed class SurveyDataContainer : Component
{
    [Authored] SurveyData _data = null!;
    [Authored] SurveyData? _devData = null;

    readonly ObservableValue<SurveyStatus> status = new();
    readonly Subject<SurveyResponse> surveySent = new();
    readonly Subject<SurveyRequestResult> surveySentSuccess = new();
    readonly Subject<Exception> surveySentFailed = new();
    readonly SerialDisposable request = new();
    Survey? survey;
    SurveyResponse surveyResponse = null!;

    /// <summary>Whether there is a place on the web that takes the answers.</summary>
    public static bool HasForm => OnlineSettings.Current.Forms is not null;

    public Survey SurveyLazy => survey ??= (Utils.IsDev && _devData is not null ? _devData : _data).GetSurvey();
    public ReadOnlyValue<SurveyStatus> Status => status;
    public Observable<SurveyResponse> SurveySentObservable => surveySent;
    public Observable<SurveyRequestResult> SurveySentSuccess => surveySentSuccess;
    public Observable<Exception> SurveySentFailed => surveySentFailed;

    public SurveyQuestion? GetQuestion(string label) => SurveyLazy.GetQuestion(label);

    public void AnswerQuestion(SurveyQuestion question, string text)
    {
        surveyResponse.Add(question, text);
        RefreshStatus();
    }

    /// <summary>Answers a question by its label; one that the form does not ask is left out.</summary>
    public void AnswerQuestion(string label, string text)
    {
        if (GetQuestion(label) is { } question) AnswerQuestion(question, text);
    }

    /// <summary>Sends the answers to the form on the web. Without one, whoever listens has to carry them.</summary>
    public void SendSurvey()
    {
        surveySent.OnNext(surveyResponse);
        if (!HasForm) return;
        // The same letter goes twice only if it comes back.
        status.SetValue(SurveyStatus.FillMissing);
        request.Disposable = SurveyLazy.Send(surveyResponse).Subscribe(OnAnswer, OnEnd);
    }

    protected override void OnCreated() => request.AddTo(this);

    protected override void OnEnabled()
    {
        surveyResponse = new SurveyResponse(SurveyLazy);
        RefreshStatus();
    }

    void RefreshStatus() => status.SetValue(surveyResponse.IsEverythingFilled() ? SurveyStatus.OK : SurveyStatus.FillMissing);

    void OnAnswer(SurveyRequestResult result)
    {
        if (result.IsSuccess) surveySentSuccess.OnNext(result);
        else Fail(result.Exception);
    }

    void OnEnd(Result result)
    {
        if (result.Exception is { } error) Fail(error);
    }

    void Fail(Exception error)
    {
        RefreshStatus();
        surveySentFailed.OnNext(error);
    }
}

/// <summary>The question that the views below it are about.</summary>
public sealed class SurveyQuestionDataContainer : Component
{
    [Authored] string _label = "";

    public SurveyDataContainer Data => field ??= GetInParents<SurveyDataContainer>()!;

    public SurveyQuestion Question => field ??= Data.GetQuestion(_label)
        ?? throw new InvalidOperationException($"{Object.HierarchyName} shows the question '{_label}', which its survey does not ask.");

    public void Answer(string text) => Data.AnswerQuestion(Question, text);
}

[Requires(typeof(SurveyDataContainer))]
public sealed class SurveySentLogger : Component
{
    const string eventName = "FeedbackSent";

    protected override void OnStart()
    {
        var data = Get<SurveyDataContainer>()!;
        data.SurveySentFailed.Subscribe(static x => AnalyticsManager.CurrentPlatform.LogEvent(eventName, "fail_" + x.Message)).AddTo(this);
        data.SurveySentSuccess.Subscribe(static _ => AnalyticsManager.CurrentPlatform.LogEvent(eventName, "success")).AddTo(this);
    }
}
