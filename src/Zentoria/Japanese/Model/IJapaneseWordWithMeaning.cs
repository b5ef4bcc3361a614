using Zentoria.Toolkit.Texts;

namespace Zentoria.Japanese.Model;

public interface IMeaning
{
    /// <summary>In the player's language.</summary>
    string Meaning { get; }
}

/// <summary>What learning modules know of a word, be it a dictionary entry, a conjugated form or a name.</summary>
public interface IJapaneseWordWithMeaning : IGameText, IMeaning, IReading
{
    string Word { get; }

    string Furigana { get; }

    string ToDisplayString(bool withFurigana, bool withColor);

    bool HasKanji() => Reading != Word;
}

/// <summary>Anything that is about one word.</summary>
public interface IJapaneseWordRelated
{
    IJapaneseWordWithMeaning JapaneseWord { get; }
}
