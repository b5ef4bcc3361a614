using Zentoria.Engine.Content;
using Zentoria.Engine.Core;

namespace Zentoria.Testing;

/// <summary>Every test file may write <c>Asset&lt;UIScreen&gt;("screens/menu")</c>.</summary>
public static class Assets
{
    /// <summary>An asset of the application that runs.</summary>
    public static T Asset<T>(string path) where T : DataAsset => ContentLibrary.Current.Get<T>(path);
}
