using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Talks;

/// <summary>What people are called: as the list of names has them, or as the player has named them.</summary>
public sealed class PersonNames : DataAsset
{
    static readonly string[] namedByPlayer = ["player", "rival"];

    [Authored] GameTextDictionaryVariable _names = null!;
    [Authored] TextFormatter _formatter = null!;

    /// <summary>Nothing for people without a name of their own.</summary>
    public GameText? NameOf(string person)
    {
        if (_names.Contains(person)) return new GameText(person, _names, _formatter);
        return namedByPlayer.Contains(person) ? new GameText($"#{person.ToUpperInvariant()}", null, _formatter) : null;
    }
}
