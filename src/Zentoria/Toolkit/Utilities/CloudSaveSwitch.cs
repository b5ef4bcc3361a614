using Zentoria.Toolkit.Platforms;

namespace Zentoria.Toolkit.Utilities;

public static partial class Utils
{
    public static bool IsCloudSaveImplemented => OnlineSettings.Current is { CloudSaves: true, BackEnd: not null };
}
