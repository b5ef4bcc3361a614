using System.Text;
using System.Text.Json;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Storage;
using Zentoria.Toolkit.Platforms;

namespace Zentoria.Online.BackEnd;

/// <summary>Who is logged in. The session is as good as a password: it is kept in memory only.</summary>
public sealed class LoginResult
{
    public string? PlayerId = null;
    public string? Session = null;
    public string? EntityId = null;
    public string? EntityType = null;
}

/// <summary>
/// Speaks with the server: one POST a request, named by the end of the address, with JSON both ways. What the server refuses it
/// answers with a <see cref="BackEndError"/>.
/// </summary>
public sealed class BackEndClient
{
    /// <summary>Nothing while nobody is logged in.</summary>
    public LoginResult? Login { get; set; }

    /// <summary>Asks once subscribed; gives the answer, or fails with a <see cref="BackEndCustomError"/>.</summary>
    public Observable<T> Send<T>(string request, Dictionary<string, object?> arguments) where T : class => Observable.FromAsync(async cancel =>
    {
        var login = Login;
        var reply = await App.Current.Services.Get<IWebClient>().Send(new WebRequest("POST", $"{OnlineSettings.Current.BackEnd}/{request}")
        {
            Body = Encoding.UTF8.GetBytes(Json.Write(arguments)),
            ContentType = "application/json",
            Session = login?.Session
        }, cancel);
        if (reply.Status != 401 || login is null) return Read<T>(request, reply);
        if (Login == login) Login = null;
        throw new BackEndCustomError(new BackEndError(BackEndErrorCode.SessionExpired, "The session has ended."));
    });

    static T Read<T>(string request, WebReply reply) where T : class
    {
        if (reply.Status == 0) throw new BackEndCustomError(new BackEndError(BackEndErrorCode.NoAnswer, reply.Error ?? "The server cannot be reached."));
        if (reply.Error is null && TryRead<T>(reply) is { } answer) return answer;
        if (reply.Error is not null && TryRead<BackEndError>(reply) is { Code: > 0, Message: not null } refusal) throw new BackEndCustomError(refusal);
        throw new BackEndCustomError(
            new BackEndError(BackEndErrorCode.AnswerNotUnderstood, $"The server's answer to {request} ({reply.Status}) was not understood."));
    }

    static T? TryRead<T>(WebReply reply) where T : class
    {
        try
        {
            return Json.Read<T>(reply.Text);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
