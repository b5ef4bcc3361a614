using Zentoria.Toolkit.Files;

namespace Zentoria.Toolkit.Audio;

public static class LoadableAssetUtils
{
    /// <summary>The address under which a clip is found: its path without the folder of all assets and without extension.</summary>
    public static string GetShortKeyFromPath(string assetPath) => FileUtils.RemoveFileExtension(assetPath.Replace('\\', '/').Replace("Assets/", ""));
}
