namespace Zentoria.Story.Talks;

public static class DrawingNames
{
    /// <summary>Talks say <c>denimJacket</c>, its drawing is called <c>denim_jacket</c>.</summary>
    public static string ToDrawingName(this string name) =>
        string.Concat(name.Select(static x => char.IsUpper(x) ? "_" + char.ToLowerInvariant(x) : x.ToString()));
}
