using Zentoria.Engine.Platform;
using Zentoria.Online.BackEnd;

namespace Zentoria.Online.CloudSaves;

/// <summary>Puts one file of the player on the server: announced, sent, confirmed. Until it is confirmed the old one stays.</summary>
public sealed class BackEndUploadFileService(BackEndClient client)
{
    const int mostAborts = 3;

    public Observable<FileUploadsFinalized> UploadFile(string fileName, byte[] fileContent, int profileVersion) => Observable.FromAsync(async cancel =>
    {
        var initiated = await Initiate(fileName, profileVersion, cancel);
        if (initiated.UploadDetails is not [{ UploadUrl: { } url }, ..]) throw new InvalidDataException("The server names no place for the file.");
        await FileTransfer.Send(WebRequest.Put(url, fileContent), cancel);
        return await Ask<FileUploadsFinalized>("FinalizeFileUploads", fileName, initiated.ProfileVersion, cancel);
    });

    /// <summary>An upload that was broken off, perhaps by another device, is in the way until it is aborted.</summary>
    async Task<FileUploadsInitiated> Initiate(string fileName, int profileVersion, CancellationToken cancel)
    {
        for (var aborts = 0; ; aborts++)
        {
            try
            {
                return await Ask<FileUploadsInitiated>("InitiateFileUploads", fileName, profileVersion + aborts, cancel);
            }
            catch (BackEndCustomError error) when (error.Code == BackEndErrorCode.FileOperationPending && aborts < mostAborts)
            {
                await Ask<object>("AbortFileUploads", fileName, profileVersion + aborts, cancel);
            }
        }
    }

    Task<T> Ask<T>(string request, string fileName, int profileVersion, CancellationToken cancel) where T : class =>
        client.Send<T>(request, new() { ["FileNames"] = new[] { fileName }, ["ProfileVersion"] = profileVersion }).FirstAsync(cancel);
}
