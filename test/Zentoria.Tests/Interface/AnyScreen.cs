namespace Zentoria.Tests.Interface;

/// <summary>The screens that can be opened at any time, whatever the player has done.</summary>
static class AnyScreen
{
    public static readonly string[] Names =
    [
        "menu", "options", "dictionary", "kana", "achievements", "records", "minigames", "dartfoldKana", "playerName", "wardrobe", "quests", "bag", "postcard",
        "review", "focusTest", "map", "rankings", "stamps", "lessonBook", "battleRecords", "loadGame", "feedback", "credits",
    ];

    /// <summary>Those that show the chosen word.</summary>
    public static readonly string[] OfWord = ["word", "wordStatistics"];
}
