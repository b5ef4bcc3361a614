namespace Zentoria.Toolkit.Display;

public interface IProgressBar
{
    /// <param name="prc">0 for empty, 1 for full.</param>
    void SetValue(float prc);
}
