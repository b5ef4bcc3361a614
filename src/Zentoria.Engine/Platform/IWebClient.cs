using System.Net.Http.Headers;
using System.Net.NetworkInformation;
using System.Text;

namespace Zentoria.Engine.Platform;

public sealed record WebRequest(string Method, string Address)
{
    public byte[]? Body { get; init; }
    public string ContentType { get; init; } = "application/octet-stream";
    /// <summary>Proves to the server who asks.</summary>
    public string? Session { get; init; }
    public TimeSpan Timeout { get; init; } = TimeSpan.FromSeconds(30);

    /// <summary>Without what stands behind "?", which may be a secret.</summary>
    public string Place => Address.Split('?')[0];

    public override string ToString() => $"{Method} {Place}";

    public static WebRequest Get(string address) => new("GET", address);
    public static WebRequest Put(string address, byte[] body) => new("PUT", address) { Body = body };

    /// <summary>Posts form fields in the given order.</summary>
    public static WebRequest Form(string address, IEnumerable<KeyValuePair<string, string>> fields) => new("POST", address)
    {
        Body = Encoding.ASCII.GetBytes(string.Join('&', fields.Select(field => $"{Uri.EscapeDataString(field.Key)}={Uri.EscapeDataString(field.Value)}"))),
        ContentType = "application/x-www-form-urlencoded"
    };
}

/// <param name="Status">The server's code, 0 when no answer came.</param>
/// <param name="Error">What went wrong, or nothing.</param>
public sealed record WebReply(int Status, byte[] Body, string? Error)
{
    public string Text => Encoding.UTF8.GetString(Body);
}

public interface IWebClient
{
    /// <summary>Whether this computer is in a network at all.</summary>
    bool IsReachable { get; }

    /// <summary>Always answers; only cancelling the token throws.</summary>
    Task<WebReply> Send(WebRequest request, CancellationToken cancel = default);
}

public sealed class HttpWebClient : IWebClient, IDisposable
{
    const int longestAnswer = 64 * 1024 * 1024;

    readonly HttpClient client = new() { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = longestAnswer };

    public bool IsReachable => NetworkInterface.GetIsNetworkAvailable();

    public async Task<WebReply> Send(WebRequest request, CancellationToken cancel = default)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        limit.CancelAfter(request.Timeout);
        try
        {
            using var message = new HttpRequestMessage(new HttpMethod(request.Method), request.Address);
            if (request.Body != null)
            {
                message.Content = new ByteArrayContent(request.Body);
                message.Content.Headers.ContentType = new MediaTypeHeaderValue(request.ContentType);
            }
            if (request.Session != null) message.Headers.Authorization = new AuthenticationHeaderValue("Bearer", request.Session);
            using var answer = await client.SendAsync(message, limit.Token);
            var body = await answer.Content.ReadAsByteArrayAsync(limit.Token);
            return new WebReply((int)answer.StatusCode, body,
                answer.IsSuccessStatusCode ? null : $"{request.Place} answered {(int)answer.StatusCode} {answer.ReasonPhrase}.");
        }
        catch (OperationCanceledException) when (!cancel.IsCancellationRequested)
        {
            return new WebReply(0, [], $"{request.Place} gave no answer within {request.Timeout.TotalSeconds} s.");
        }
        catch (Exception error) when (error is HttpRequestException or InvalidOperationException or FormatException)
        {
            return new WebReply(0, [], $"{request.Place} cannot be reached: {error.Message}");
        }
    }

    public void Dispose() => client.Dispose();
}

/// <summary>Answers from a script and keeps what was asked.</summary>
public sealed class ScriptedWebClient : IWebClient
{
    public bool IsReachable { get; set; } = true;
    public List<WebRequest> Requests { get; } = [];
    public Func<WebRequest, WebReply> Answer { get; set; } = request => new WebReply(0, [], $"{request.Address} has no scripted answer.");
    /// <summary>Answers come once this is done.</summary>
    public Task Line { get; set; } = Task.CompletedTask;

    public async Task<WebReply> Send(WebRequest request, CancellationToken cancel = default)
    {
        cancel.ThrowIfCancellationRequested();
        Requests.Add(request);
        await Line.WaitAsync(cancel);
        return Answer(request);
    }
}
