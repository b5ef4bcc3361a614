using System.Text.Json;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Save.Cloud;

namespace Zentoria.Tests.Online;

/// <summary>A server that keeps one file for the account of every device that speaks with it.</summary>
sealed class CloudServer
{
    static readonly string secrets =
        $", \"CloudSaves\": true, \"Key\": \"{Convert.ToBase64String(new byte[32])}\", \"Vector\": \"{Convert.ToBase64String(new byte[16])}\"";

    byte[]? sent;

    public int Version { get; set; }
    public byte[]? File { get; set; }
    public DateTime FileTime { get; set; }
    /// <summary>Requests by name that get this answer instead.</summary>
    public Dictionary<string, WebReply> Failures { get; } = [];
    public List<string> Asked { get; } = [];
    /// <summary>An upload arrives, but nobody hears of it.</summary>
    public bool IsAnswerLost { get; set; }

    public CloudArchive Journey => CloudArchive.Unpack(File!);

    public void Serve(App app)
    {
        var server = new ScriptedServer(app, secrets);
        server.Answer("GetFiles", _ => Reply("GetFiles", ListFiles));
        server.Answer("InitiateFileUploads",
            _ => Reply("InitiateFileUploads",
                () => $$"""{ "ProfileVersion": {{++Version}}, "UploadDetails": [{ "UploadUrl": "https://files.example/put" }] }"""));
        server.Answer("FinalizeFileUploads", _ =>
        {
            var reply = Reply("FinalizeFileUploads", () => Finalize(app));
            return IsAnswerLost ? ScriptedServer.Unreachable : reply;
        });
        var answer = server.Web.Answer;
        server.Web.Answer = request => request.Address switch
        {
            "https://files.example/put" => Reply("put", () => { sent = request.Body; return ""; }),
            "https://files.example/get" => Failures.GetValueOrDefault("get") ?? new WebReply(200, File!, null),
            _ => answer(request)
        };
    }

    WebReply Reply(string request, Func<string> answer)
    {
        Asked.Add(request);
        return Failures.GetValueOrDefault(request) ?? ScriptedServer.Ok(answer());
    }

    /// <summary>A look counts as a change, as it does on the real one.</summary>
    string ListFiles()
    {
        var file = new { FileName = "save.gz", DownloadUrl = "https://files.example/get", LastModified = FileTime, Size = File?.Length };
        return JsonSerializer.Serialize(new { ProfileVersion = Version++,
            Metadata = File is null ? [] : new Dictionary<string, object> { ["save.gz"] = file } });
    }

    string Finalize(App app)
    {
        (File, FileTime) = (sent, app.Services.Get<TimeProvider>().GetUtcNow().UtcDateTime);
        return $$"""{ "ProfileVersion": {{++Version}} }""";
    }
}
