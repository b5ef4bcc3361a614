namespace Zentoria.Toolkit.Containers;

public interface ITag
{
    string Tag { get; }
}
