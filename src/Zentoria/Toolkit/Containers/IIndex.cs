namespace Zentoria.Toolkit.Containers;

/// <summary>One of several; those beneath it ask which.</summary>
public interface IIndex
{
    int Index { get; }
}
