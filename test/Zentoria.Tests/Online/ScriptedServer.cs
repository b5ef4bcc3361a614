using System.Text;
using System.Text.Json;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Storage;

namespace Zentoria.Tests.Online;

/// <summary>A server that answers each request as told, and keeps what it was asked. Set it up before the game looks for one.</summary>
sealed class ScriptedServer
{
    const string address = "https://game.example/api";

    readonly Dictionary<string, Func<JsonElement, WebReply>> answers = [];

    public ScriptedServer(App app, string settings = "")
    {
        var files = app.Services.Get<IFiles>();
        files.Write(Path.Combine(files.DataFolder, "online.json"), Encoding.UTF8.GetBytes($$"""{ "BackEnd": "{{address}}/"{{settings}} }"""));
        Web = (ScriptedWebClient)app.Services.Get<IWebClient>();
        Web.Answer = request => answers.TryGetValue(NameOf(request), out var answer) ? answer(BodyOf(request)) : Unreachable;
        Answer("LoginWithCustomId", body => Ok($$"""{ "PlayerId": "P-{{body.GetProperty("CustomId")}}", "Session": "S{{Asked.Count}}" }"""));
    }

    public static WebReply Unreachable => new(0, [], "The server cannot be reached.");

    public ScriptedWebClient Web { get; }

    /// <summary>The names of all requests so far.</summary>
    public List<string> Asked => [.. Web.Requests.Select(NameOf)];

    public JsonElement LastBody(string request) => BodyOf(Web.Requests.Last(x => NameOf(x) == request));

    public void Answer(string request, string json) => answers[request] = _ => Ok(json);
    public void Answer(string request, WebReply reply) => answers[request] = _ => reply;
    public void Answer(string request, Func<JsonElement, WebReply> answer) => answers[request] = answer;

    public static WebReply Ok(string json) => new(200, Encoding.UTF8.GetBytes(json), null);
    public static WebReply Refuse(int code, string message = "No.") =>
        new(400, Encoding.UTF8.GetBytes($$"""{ "Code": {{code}}, "Message": "{{message}}" }"""), "answered 400");

    static string NameOf(WebRequest request) => request.Address[(request.Address.LastIndexOf('/') + 1)..];
    static JsonElement BodyOf(WebRequest request) => JsonDocument.Parse(request.Body!).RootElement;
}
