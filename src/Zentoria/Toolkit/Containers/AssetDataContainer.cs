namespace Zentoria.Toolkit.Containers;

/// <summary>Holds an authored asset for the components beneath it.</summary>
public abstract class AssetDataContainer<T> : Component where T : DataAsset
{
    [Authored] T? _data;

    public T? GetData() => _data;

    /// <summary>Sets the asset of an object that code makes, before its components wake.</summary>
    public void SetData(T data) => _data = data;
}
