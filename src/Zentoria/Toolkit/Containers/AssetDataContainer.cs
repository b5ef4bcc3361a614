namespace Zentoria.Toolkit.Containers;

/// <summary>Holds an authored asset for the components beneath it.</summary>
public abstract class AssetDataContainer<T> : Component where T : DataAsset
{
    [Authored] T? _data = null;

    public T? GetData() => _data;
}
