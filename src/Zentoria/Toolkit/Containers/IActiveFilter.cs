namespace Zentoria.Toolkit.Containers;

/// <summary>A list of which some may be left out; whoever shows it can say so.</summary>
public interface IActiveFilter
{
    ReadOnlyValue<bool> HasAnyFilterActive { get; }
}
