namespace Zentoria.Engine.Content;

/// <summary>A cell in which one of a few words may stand.</summary>
static class TableWord
{
    /// <param name="about">What the row describes.</param>
    public static T Read<T>(string word, string file, string about) where T : struct, Enum => Enum.TryParse<T>(word, true, out var read)
        ? read
        : throw new ContentException(file, $"'{word}' says nothing about '{about}'."
            + ContentException.Suggest(word, Enum.GetNames<T>().Select(static x => x.ToLowerInvariant())));
}
