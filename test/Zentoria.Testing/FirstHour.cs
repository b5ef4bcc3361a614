using Zentoria.Story.Talks;

namespace Zentoria.Testing;

/// <summary>The way from the title to the second day, as the story leads.</summary>
public sealed class FirstHour(TestGame game, Traveller player)
{
    /// <summary>Objectives, talks and lessons in the order of the story, and who or what leads to them. <c>@</c> is a spot.</summary>
    static readonly (string Aim, string Scene, string[] With)[] way =
    [
        ("windowWords", "plane", ["razezu"]),
        ("trolleyWords", "plane", ["iwasa"]),
        ("chooseMeal", "plane", ["iwasa"]),
        ("sitDown", "plane", ["seat14A"]),
        ("passport", "airport", ["razezu", "razezu", "officer"]),
        ("queueDuel", "airport", ["rival"]),
        ("emptyBelt", "airport", ["redSuitcase"]),
        ("notMyBag", "airport", ["kunita"]),
        ("manWithSign", "airport", ["father"]),
        ("intoTheCar", "airport", ["father"]),
        ("theRoom", "takamatsuGuesthouse", ["father"]),
        // Whoever is on the way to the window is held up before it.
        ("swapSuitcases", "takamatsuGuesthouse", ["@roomWindow"]),
        ("morning", "takamatsuGuesthouse", ["futon"]),
        ("breakfast", "takamatsuGuesthouse", ["tome"]),
        ("firstLine", "takamatsu", ["bench"]),
        ("oneBowl", "takamatsuNoodles", ["tamako"]),
        ("houseExam", "takamatsuStage", ["father"]),
        ("p1g4", "takamatsu", ["tome"]),
        ("cityManners", "takamatsuNoodles", ["tamako"]),
        ("emptySeats", "takamatsu", ["poster"]),
        ("tamakoComes", "takamatsuNoodles", ["tamako"]),
        ("invite", "takamatsu", ["oonishi", "midori"]),
        ("fullStage", "takamatsuStage", ["father"]),
        ("p1g6", "takamatsu", ["oonishi"]),
        ("marketWords", "takamatsuNoodles", ["tamako"]),
        ("kitchenDuel", "takamatsuNoodles", ["tamako"]),
        ("stationWords", "takamatsu", ["midori"]),
        ("cardPlease", "takamatsuGuesthouse", ["phone"]),
        ("cardHome", "takamatsu", ["postBox"]),
        ("squareLetters", "takamatsuStage", ["father"]),
        ("findEgg", "takamatsu", ["henHouse"]),
        ("eggForTamako", "takamatsuNoodles", ["tamako"]),
        ("gaSuki", "takamatsuNoodles", ["tamako"]),
        ("cityWords", "takamatsu", ["midori"]),
        ("showPhoto", "ritsurin", ["hajime"]),
    ];

    /// <summary>How often the player comes back to somebody before the story counts as stuck.</summary>
    public int Patience { get; init; } = 8;

    public static IEnumerable<string> Stations => way.Select(static x => x.Aim);

    public void Begin()
    {
        player.Hands.Use("First");
        game.Seconds(.5);
        player.Hands.Use("Popup/Confirm");
        game.Until(() => game.App.Scenes.Active.Path != "title", 30);
        player.Attend();
    }

    /// <summary>Goes on from wherever the story is.</summary>
    public void PlayUntil(string last)
    {
        foreach (var (aim, scene, with) in way)
        {
            if (!IsDone(aim)) Reach(aim, scene, with);
            if (aim == last) return;
        }
    }

    void Reach(string aim, string scene, string[] with)
    {
        player.Attend();
        player.Feet.GoToScene(scene);
        for (var tries = 0; !IsDone(aim); tries++)
        {
            if (tries > Patience) throw new InvalidOperationException($"'{aim}' is not done after all that:\n{string.Join("\n", player.Diary.TakeLast(30))}");
            player.TurnTo(with[tries % with.Length]);
        }
        game.Screenshot($"road-{aim}");
    }

    static bool IsDone(string aim) => StoryConditions.Instance.HasHappened(aim) || StoryConditions.Instance.IsTrue(["heard", aim]);
}
