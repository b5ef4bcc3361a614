namespace Zentoria.Toolkit.Platforms;

/// <summary>The names under which the stores know the game.</summary>
public sealed class GameAppData : DataAsset
{
    [Authored] string _bundleId = "";
    [Authored] string _appleStoreId = "";
    [Authored] string _steamId = "";
    [Authored] string _itchioCompanyName = "";
    [Authored] string _itchioAppId = "";

    public string GetBundleId() => _bundleId;

    public string GetSteamId() => _steamId;

    public string GetAppleStoreId() => _appleStoreId;

    public bool HasItchioPage() => _itchioCompanyName != "" && _itchioAppId != "";

    public bool HasStorePageInCurrentPlatform() => _bundleId != "";

    public void OpenSteamPage() => GameApplicationUrlUtils.OpenSteamworkPage(_steamId);

    public void OpenGooglePlayPage() => GameApplicationUrlUtils.OpenGooglePlayGameUrl(_bundleId, localUrl: false);

    public void OpenAppleStorePage() => GameApplicationUrlUtils.OpenAppleStoreUrl(_appleStoreId);

    public void OpenItchioStorePage() => GameApplicationUrlUtils.OpenItchioPage(_itchioCompanyName, _itchioAppId);

    public void OpenItchioRatingPage() => GameApplicationUrlUtils.OpenItchioRatingPage(_itchioCompanyName, _itchioAppId);

    public void OpenCurrentPlatformStorePage()
    {
        if (HasItchioPage()) OpenItchioStorePage();
        else OpenGooglePlayPage();
    }

    public void OpenCurrentAppRatingPage()
    {
        if (HasItchioPage()) OpenItchioRatingPage();
        else OpenCurrentPlatformStorePage();
    }
}
