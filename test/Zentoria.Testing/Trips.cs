/*
 * Plays short interruptions in a running game, chosen by name, and hands the game back shown and
 * at rest. Make is the way in: it lets time pass, has the player attend to what is open, runs one
 * private method, then waits for the picture again. Those methods work through the player's Hands
 * and through game.Until and game.Seconds, so each step waits for the one before it. Those that go
 * through the menu share OpenMenu, and those that change journeys share GoToTitle and TakeUp.
 */
using System.Numerics;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Scenes;
using Zentoria.Game.Slots;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Talks;

namespace Zentoria.Testing;

/// <summary>What people do in between and come back from, with whatever device they play.</summary>
public sealed class Trips(TestGame game, Traveller player)
{
    /// <summary>
    /// ResizeWindow takes these in turn by the counter below: calls one to three give 1600, 1024
    /// and 1280 wide, and the fourth begins again at 1600.
    /// </summary>
    static readonly (int Width, int Height)[] sizes = [(1600, 900), (1024, 768), (1280, 720)];

    int resized;

    Hands Hands => player.Hands;

    /// <summary>
    /// Each name here needs its case in Make, which throws for a name it does not have; dartfold
    /// and quillrun share one.
    /// </summary>
    public static string[] All { get; } =
        ["door", "menu", "options", "language", "dartfold", "quillrun", "introduction", "lesson", "flight", "defeat", "review", "title", "otherJourney",
            "window", "device"];

    public void Make(string trip)
    {
        // What the last step has begun comes first.
        game.Seconds(1.5);
        player.Attend();
        player.Note($"trip: {trip}");
        switch (trip)
        {
            case "door": GoThroughDoors(); break;
            case "menu": Look(null); break;
            case "options": Look("Game/Options"); break;
            case "language": ChangeLanguage(); break;
            case "dartfold" or "quillrun": PlayGame(trip); break;
            case "introduction": ReadIntroduction(); break;
            case "lesson": LeaveLesson(); break;
            case "flight": Fight(wait: false); break;
            case "defeat": Fight(wait: true); break;
            case "review": CutOffReview(); break;
            case "title": GoToTitle(); TakeUp(0); break;
            case "otherJourney": PlayAnother(); break;
            case "window": ResizeWindow(); break;
            case "device": ChangeDevice(); break;
            default: throw new ArgumentException($"Nobody knows the trip '{trip}'.");
        }
        // Several trips return while a scene is still changing, such as the lesson, so the wait
        // for the picture stands here for them all.
        game.Until(() => game.IsShown, 60);
        player.Attend();
        game.Seconds(3);
    }

    /// <summary>In and out again.</summary>
    void GoThroughDoors()
    {
        var home = game.App.Scenes.Active.Path;
        // The first place always differs from home, so the wait below cannot be met before
        // anything has moved. From takamatsuNoodles it goes to takamatsu and back; from anywhere
        // else to takamatsuNoodles and back.
        foreach (var place in new[] { home == "takamatsuNoodles" ? "takamatsu" : "takamatsuNoodles", home })
        {
            StoryStarts.Instance.Start(["go", place]);
            game.Until(() => game.App.Scenes.Active.Path == place && game.IsShown, 30);
            player.Attend();
        }
    }

    /// <summary>Into the pause, and to one of its pages.</summary>
    void Look(string? page)
    {
        OpenMenu();
        if (page is not null)
        {
            Hands.Use(page);
            game.Seconds(1);
            Hands.GoBack();
            game.Seconds(1);
        }
        // With a page, the first step back left the page and this one leaves the menu; without a
        // page it is the only one.
        Hands.GoBack();
    }

    void ChangeLanguage()
    {
        OpenMenu();
        Hands.Use("Game/Options");
        game.Seconds(1);
        Hands.Use("LanguageTab");
        game.Seconds(.5);
        Hands.Use("Language/DropDown");
        game.Seconds(.5);
        // Rows that are switched on are passed over, so the choice really changes something. First
        // throws if no row is off. The old row is not chosen again afterwards, so play goes on
        // with the new choice.
        Hands.Use(game.Find("DropDown/Panel").GetAllInChildren<DropDownRow>().First(static x => !x.Get<Toggle>()!.IsOn).Object);
        game.Seconds(1);
        Hands.GoBack();
        game.Seconds(1);
        Hands.GoBack();
    }

    /// <summary>And has soon had enough of it.</summary>
    void PlayGame(string name)
    {
        StoryStarts.Instance.Start(["game", name]);
        game.Until(() => game.FindOrNone("Buttons/Play") is not null && game.IsShown, 30);
        game.Seconds(1);
        Hands.Use("Buttons/Play");
        game.Seconds(4);
        Hands.GoBack();
        game.Seconds(1);
        Hands.Use("Waiting/Stop");
        game.Seconds(1);
        Hands.Use("Buttons/Leave");
        // The played game lies in an additional scene, so the trip is over only when none is left
        // to unload.
        game.Until(static () => !AdditionalSceneLoader.Instance.IsAnySceneToUnload(), 30);
    }

    void ReadIntroduction()
    {
        OpenMenu();
        Hands.Use("FirstPage/Replay");
        // Returns with the introduction still open; Make then has the player attend to it.
        game.Until(() => game.App.Scenes.IsLoaded("introduction") && game.IsShown, 30);
    }

    void LeaveLesson()
    {
        StoryStarts.Instance.Start(["lesson", "p1g4"]);
        game.Seconds(2);
        Hands.GoBack();
    }

    /// <param name="wait">Until the time is up.</param>
    void Fight(bool wait)
    {
        StoryStarts.Instance.Start(["battle", "father"]);
        game.Until(() => game.FindOrNone("Ready/Start") is not null, 15);
        game.Seconds(1);
        Hands.Use("Ready/Start");
        game.Seconds(3);
        if (!wait)
        {
            // The first may only leave the field in which one writes.
            for (var i = 0; i < 3 && game.FindOrNone("Popup/Confirm") is null; i++)
            {
                Hands.GoBack();
                game.Seconds(1);
            }
            Hands.Use("Popup/Confirm");
        }
        // Also ends when the player is at ease, in case the outcome has come and gone. The limit
        // of 400, against 60 at most elsewhere here, leaves room for a fight in which nobody acts.
        game.Until(() => game.FindOrNone("Outcome") is not null || player.IsAtEase, 400);
    }

    void CutOffReview()
    {
        OpenMenu();
        Hands.Use("Things/Review");
        game.Seconds(1);
        Hands.Use("Sheet/Start");
        game.Seconds(2);
        // Goes back three times whatever is open, unlike Fight, which stops as soon as its popup
        // is there.
        for (var i = 0; i < 3; i++)
        {
            Hands.GoBack();
            game.Seconds(1);
        }
    }

    void GoToTitle()
    {
        OpenMenu();
        Hands.Use("Game/ToTitle");
        game.Seconds(1);
        Hands.Use("Popup/Confirm");
        game.Until(() => game.App.Scenes.Active.Path == ZentoriaGame.FirstScene && game.IsShown, 30);
        game.Seconds(1);
    }

    /// <param name="index">The journey played last comes first.</param>
    void TakeUp(int index)
    {
        // Needs the title scene, as the buttons are looked up there at each call. An index beyond
        // the last journey throws.
        Hands.Use(Journeys()[index]);
        game.Until(() => game.App.Scenes.Active.Path != ZentoriaGame.FirstScene && game.IsShown, 60);
        player.Attend();
    }

    /// <summary>
    /// Sorted from top to bottom by height on the screen, because the order in which components are
    /// found need not be the order one sees.
    /// </summary>
    SceneObject[] Journeys() =>
        [.. game.App.Scenes.FindComponents<LoadSaveFromDirectoryButton>().Select(static x => x.Object).OrderByDescending(static x => x.Transform.Position.Y)];

    void PlayAnother()
    {
        GoToTitle();
        // Relies on the journey played last being on top. From A, B it plays B, which makes the
        // list B, A, so that TakeUp(1) at the end returns to A. With A alone a new journey takes
        // the place of B, and the end is the same.
        if (Journeys().Length > 1) TakeUp(1);
        else
        {
            Hands.Use("Journeys/New");
            game.Seconds(1);
            Hands.Use("Popup/Confirm");
            game.Until(() => game.App.Scenes.Active.Path != ZentoriaGame.FirstScene && game.IsShown, 60);
            player.Attend();
        }
        game.Seconds(10);
        GoToTitle();
        TakeUp(1);
    }

    void ResizeWindow()
    {
        var (width, height) = sizes[resized++ % sizes.Length];
        game.Resize(width, height);
        // The window also loses the focus for a second, so both events are met in one trip.
        game.Focus(false);
        game.Seconds(1);
        game.Focus(true);
    }

    /// <summary>With the gamepad for some steps, until it is pulled out.</summary>
    void ChangeDevice()
    {
        var before = Hands.Way;
        foreach (var way in new[] { Way.Gamepad, Way.Keyboard })
        {
            Hands.Take(way);
            // Half a second to the right and half a second to the left, so the player ends up near
            // the starting point; zero then stops the walk before the next device is taken.
            foreach (var step in new[] { Vector2.UnitX, -Vector2.UnitX })
            {
                Hands.Walk(step);
                game.Seconds(.5);
            }
            Hands.Walk(Vector2.Zero);
        }
        Hands.Take(before);
    }

    void OpenMenu()
    {
        Hands.OpenMenu();
        // The advice needs a moment to appear; looked for at once, it would be missed and then lie
        // over the menu.
        game.Seconds(1);
        // So many words at once are never learnt in play.
        if (game.FindOrNone("Popup/Cancel") is { } advice) Hands.Use(advice);
        game.Seconds(.5);
    }
}
