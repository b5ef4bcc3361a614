using Zentoria.Engine.Platform;
using Zentoria.Online.BackEnd;
using Zentoria.Toolkit.Platforms;

namespace Zentoria.Online.CloudSaves;

/// <summary>Lists the player's files on the server and fetches one.</summary>
public sealed class BackEndDownloadFileService(BackEndClient client)
{
    public Observable<CloudFiles> GetFilesObservable() => client.Send<CloudFiles>("GetFiles", []);

    public Observable<byte[]> DownloadFileObservable(string url) =>
        Observable.FromAsync(async cancel => (await FileTransfer.Send(WebRequest.Get(url), cancel)).Body);
}

static class FileTransfer
{
    /// <summary>The address comes from the server and is itself the permission, so the session stays at home.</summary>
    public static async ValueTask<WebReply> Send(WebRequest request, CancellationToken cancel)
    {
        if (!OnlineSettings.Current.IsSafeForJourneys(request.Address))
            throw new InvalidDataException("The server names an address for the journey that does not begin with https://, so nothing is sent there.");
        var reply = await App.Current.Services.Get<IWebClient>().Send(request, cancel);
        return reply.Error is { } error ? throw new IOException(error) : reply;
    }
}
