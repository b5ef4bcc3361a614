using Zentoria.Engine.Core;

namespace Zentoria.Engine.Content;

/// <summary>An asset that makes others, say of the rows of a table. They are found below its own path: <c>skins/elements/crop</c>.</summary>
public interface IAssetFolder
{
    /// <summary>Asked once for each name. May run before the folder's own <c>OnLoaded</c>.</summary>
    DataAsset? Find(string name);
}
