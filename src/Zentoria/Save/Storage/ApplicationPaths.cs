using Zentoria.Engine.Storage;

namespace Zentoria.Save.Storage;

public static class ApplicationPaths
{
    /// <summary>The folder for what this application must keep.</summary>
    public static string GetLocalRootDataPath() => App.Current.Services.Get<IFiles>().DataFolder;
}
