using System.Text.Json;
using Zentoria.Engine.Storage;

namespace Zentoria.Toolkit.Platforms;

/// <summary>
/// What an installation needs to be online. It stands in online.json in the data folder or beside the program, never in the
/// game's own content. Without that file the game is offline.
/// </summary>
public sealed class OnlineSettings
{
    const string fileName = "online.json";

    static readonly AppLocal<OnlineSettings> current = new(static () => Read(App.Current.Services.Get<IFiles>()));

    public static OnlineSettings Current => current.Value;

    /// <summary>Address of the server that keeps accounts, rankings and saves.</summary>
    public string? BackEnd = null;
    /// <summary>Address of the service whose web forms take letters of players.</summary>
    public string? Forms = null;
    /// <summary>Where the makers read their mail.</summary>
    public string? Email = null;
    /// <summary>Whether journeys are copied to that server. Needs the key below, too.</summary>
    public bool CloudSaves = false;
    /// <summary>AES key and vector in Base64, for what a saved journey keeps of its account.</summary>
    public string? Key = null;
    public string? Vector = null;

    /// <summary>Whether a letter of the player reaches anybody.</summary>
    public bool TakesLetters => Forms is not null || Email is not null;

    static OnlineSettings Read(IFiles files)
    {
        foreach (var folder in new[] { files.DataFolder, AppContext.BaseDirectory })
        {
            var path = Path.Combine(folder, fileName);
            if (files.Read(path) is not { } content) continue;
            try
            {
                var settings = JsonSerializer.Deserialize<OnlineSettings>(content, new JsonSerializerOptions { IncludeFields = true }) ?? new();
                settings.BackEnd = SafeAddress(settings.BackEnd, path);
                settings.Forms = SafeAddress(settings.Forms, path);
                settings.Email = Mailbox(settings.Email, path);
                if (!settings.CanEncipher())
                {
                    (settings.Key, settings.Vector) = (null, null);
                    if (settings.BackEnd is not null)
                        Log.Warning($"{path} has no usable Key (16, 24 or 32 bytes in Base64) and Vector (16 bytes), so no e-mail address is kept.");
                }
                return settings;
            }
            catch (JsonException error)
            {
                Log.Error($"{path} is no valid JSON in line {error.LineNumber + 1}. The game stays offline until it is mended.");
            }
        }
        return new OnlineSettings();
    }

    bool CanEncipher() => LengthOf(Key) is 16 or 24 or 32 && LengthOf(Vector) is 16;

    static int LengthOf(string? base64)
    {
        Span<byte> bytes = stackalloc byte[64];
        return base64 is { Length: <= 64 } && Convert.TryFromBase64String(base64, bytes, out var length) ? length : 0;
    }

    /// <summary>Whether passwords, letters and journeys may travel there: enciphered, or to a server on this very computer.</summary>
    public static bool IsSafe(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || (uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback));

    /// <summary>Whether the server may name this address for a journey. A server elsewhere has no business on this computer.</summary>
    public bool IsSafeForJourneys(string address) =>
        IsSafe(address) && (new Uri(address).Scheme == Uri.UriSchemeHttps || BackEnd is not null && new Uri(BackEnd).IsLoopback);

    static string? Mailbox(string? email, string path)
    {
        if (string.IsNullOrWhiteSpace(email)) return null;
        if (email.Split('@') is [{ Length: > 0 }, { Length: > 0 }] && !email.AsSpan().ContainsAny(" ?&")) return email;
        Log.Error($"{path} names the mailbox {email}, which is left out: it has to look like somebody@somewhere.org.");
        return null;
    }

    static string? SafeAddress(string? address, string path)
    {
        if (string.IsNullOrWhiteSpace(address)) return null;
        if (IsSafe(address)) return address.TrimEnd('/');
        Log.Error($"{path} names the address {address}, which is left out: it has to begin with https://.");
        return null;
    }
}
