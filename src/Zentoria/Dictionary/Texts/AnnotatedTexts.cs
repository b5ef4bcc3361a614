using Zentoria.Dictionary.Sentences;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Texts;

/// <summary>A text of which the Japanese is known block by block.</summary>
public interface IAnnotatedText
{
    string? AnnotatedText { get; }
}

public static class AnnotatedTexts
{
    /// <param name="names">Puts in the names that the player chose.</param>
    /// <returns>Nothing for a text without Japanese of its own.</returns>
    public static JapaneseSentence? GetSentenceByBlock(this GameText text, TextFormatter names) =>
        (text.GetIGameText() as IAnnotatedText)?.AnnotatedText is { } annotated ? new JapaneseSentence(names.ProcessString(annotated)) : null;
}
