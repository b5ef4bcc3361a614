using Zentoria.Online.Accounts;
using Zentoria.Online.BackEnd;

namespace Zentoria.Online.Names;

public sealed class BackEndDisplayNameService(BackEndClient client)
{
    const int shortest = 3;
    const int longest = 25;

    public Observable<DoneAnswer> SetDisplayNameObservable(string name) =>
        client.Send<DoneAnswer>("SetDisplayName", new() { ["DisplayName"] = BasicNameCheck(name) });

    /// <summary>The server takes names of 3 to 25 characters.</summary>
    public static string BasicNameCheck(string name) => name.Length > longest ? name[..(longest - 1)] : name.PadRight(shortest);
}
