namespace Zentoria.Toolkit.Containers;

/// <summary>Something that can draw itself again from what it holds.</summary>
public interface IRefreshable
{
    void Refresh();
}
