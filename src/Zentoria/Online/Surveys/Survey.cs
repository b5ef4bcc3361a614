using Zentoria.Engine.Platform;
using Zentoria.Toolkit.Files;
using Zentoria.Toolkit.Platforms;

namespace Zentoria.Online.Surveys;

/// <param name="Id">By which the form knows it.</param>
/// <param name="Label">By which the game does.</param>
/// <param name="LimitChar">Most characters of an answer, or <see cref="NoLimit"/>.</param>
public sealed record SurveyQuestion(string Id, string Label, int LimitChar, bool Compulsory)
{
    public const int NoLimit = 0;
}

/// <summary>Questions, and where their answers go.</summary>
public abstract class Survey(SurveyQuestion[] questions)
{
    public SurveyQuestion[] GetQuestions() => questions;

    public SurveyQuestion GetQuestion(int index) => questions[index];

    public SurveyQuestion? GetQuestion(string label) => Array.Find(questions, x => x.Label == label);

    /// <summary>Gives one result, or fails when there is no way to send anything.</summary>
    public abstract Observable<SurveyRequestResult> Send(SurveyResponse response);
}

/// <summary>What the player has answered so far, in the order of the first answers.</summary>
public sealed class SurveyResponse(Survey survey)
{
    readonly OrderedDictionary<SurveyQuestion, string> responses = [];

    public IReadOnlyDictionary<SurveyQuestion, string> Responses => responses;

    public void Add(SurveyQuestion question, string text) => responses[question] = text;

    public bool IsEverythingFilled() => survey.GetQuestions().All(x => !x.Compulsory || !string.IsNullOrEmpty(responses.GetValueOrDefault(x)));
}

/// <param name="ResponseCode">The status of the web answer, 0 when none came.</param>
public sealed record SurveyRequestResult(long ResponseCode, string? Error)
{
    const int ok = 200;

    public bool IsSuccess => ResponseCode == ok;
    public Exception Exception => new(Error);
}

/// <summary>A form on the web. It takes its answers as a browser would send them.</summary>
public sealed class GoogleForm(string formId, SurveyQuestion[] questions) : Survey(questions)
{
    public override Observable<SurveyRequestResult> Send(SurveyResponse response) => Observable.FromAsync(async cancel =>
    {
        var web = App.Current.Services.Get<IWebClient>();
        if (!web.IsReachable) throw new NoInternetException();
        var reply = await web.Send(GenerateWebRequest(response), cancel);
        return new SurveyRequestResult(reply.Status, reply.Error);
    });

    WebRequest GenerateWebRequest(SurveyResponse response) =>
        WebRequest.Form($"{OnlineSettings.Current.Forms}/forms/d/{formId}/formResponse",
            response.Responses.Select(static x => KeyValuePair.Create("entry." + x.Key.Id, x.Value)));
}

public abstract class SurveyData : DataAsset
{
    public abstract Survey GetSurvey();
}

public sealed class GoogleFormEntry
{
    [Authored] public string Label = "";
    [Authored] public string Id = "";
    [Authored] public int CharacterLimit = SurveyQuestion.NoLimit;
    [Authored] public bool Compulsory = false;
}

public sealed class GoogleFormData : SurveyData
{
    [Authored] string _formId = "";
    [Authored] GoogleFormEntry[] _entries = [];

    public override Survey GetSurvey() =>
        new GoogleForm(_formId, [.. _entries.Select(static x => new SurveyQuestion(x.Id, x.Label, x.CharacterLimit, x.Compulsory))]);
}
