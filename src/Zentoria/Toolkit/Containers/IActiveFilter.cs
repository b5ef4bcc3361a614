namespace Zentoria.Toolkit.Containers;

/// <summary>A list that may leave some of its elements out, and can say whether it does.</summary>
public interface IActiveFilter
{
    ReadOnlyValue<bool> HasAnyFilterActive { get; }
}
