using Zentoria.Engine.Platform;

namespace Zentoria.Toolkit.Platforms;

/// <summary>Opens the page of an application in each store.</summary>
public static class GameApplicationUrlUtils
{
    /// <param name="localUrl">In the store's own program instead of the browser.</param>
    public static void OpenGooglePlayGameUrl(string appBundleId, bool localUrl) =>
        Open(localUrl ? $"market://details?id={appBundleId}" : $"https://play.google.com/store/apps/details?id={appBundleId}");

    public static void OpenSteamworkPage(string appSteamId) => Open($"https://store.steampowered.com/app/{appSteamId}");

    public static void OpenAppleStoreUrl(string appId) => Open($"https://apps.apple.com/app/{appId}");

    public static void OpenItchioPage(string companyName, string gameId) => Open(ItchioPage(companyName, gameId));

    public static void OpenItchioRatingPage(string companyName, string gameId) => Open($"{ItchioPage(companyName, gameId)}/rate?source=game");

    static string ItchioPage(string companyName, string gameId) => $"https://{companyName}.itch.io/{gameId}";

    static void Open(string url) => App.Current.Services.Get<IUrlOpener>().Open(url);
}
