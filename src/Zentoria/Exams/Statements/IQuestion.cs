using Zentoria.Toolkit.Tables;

namespace Zentoria.Exams.Statements;

/// <summary>Tells the player what to do.</summary>
public interface IQuestionDescription
{
    /// <summary>Key of the text that says what is asked.</summary>
    string DescriptionKey { get; }

    string? GetDescription(GameTextDictionaryVariable texts) => string.IsNullOrEmpty(DescriptionKey) ? null : texts.GetText(DescriptionKey)?.GetText();
}

/// <summary>What the player sees or hears. The views find what they can show by its further interfaces.</summary>
public interface IQuestion : IQuestionDescription;
