using System.Numerics;
using Xunit;
using Zentoria.Story.Talks;

namespace Zentoria.Tests.Road;

/// <summary>Scenes that follow another answer, or somebody's curiosity, than those of the journeys: the watcher sees them, too.</summary>
public sealed class SmallSceneTests
{
    [Theory]
    [InlineData("takamatsuGuesthouse", "oneBowl", "@guesthouseDoor", "takamatsu/somebodyAnswers")]
    [InlineData("takamatsu", "oneBowl", "tome", "takamatsu/sweptDarts")]
    [InlineData("marugame", "river", "guard", "marugame/sentBack")]
    [InlineData("marugameWorkshop", "kourakuen", "fuuko", "marugame/fanName")]
    [InlineData("trainOkayama", "leftRightLeft", "hikaru", "trainOkayama/oneMinute")]
    [InlineData("okayamaLibrary", "inkDuel", "lockerSeven", "okayama/openLocker")]
    [InlineData("kourakuen", "craneSteps", "chiwa", "kourakuen/picturesNamed")]
    [InlineData("roadKurashiki2", "matDuel", "signpost", "roadKurashiki2/raiseSignpost")]
    [InlineData("roadKurashikiOld", "kurashiki", "", "roadKurashikiOld/nobodyHere")]
    [InlineData("roadKurashikiOld", "daisen", "", "roadKurashikiOld/nobodyAtAll")]
    [InlineData("bizenKiln", "nightAtTheKiln", "rival", "bizen/oneHand")]
    [InlineData("castle", "daisen", "@northGate", "castle/lastTrainNorth")]
    [InlineData("tottoriStore", "dinnerForTwo", "lift", "tottori/toSecond")]
    [InlineData("tottoriStore", "dinnerForTwo", "lift", "tottori/toThird")]
    [InlineData("tottoriStore", "dinnerForTwo", "lift", "tottori/toFourth")]
    [InlineData("tottoriStore", "dinnerForTwo", "lift", "tottori/toFirst")]
    [InlineData("sandMuseum", "mendedDictionary", "moro", "sandMuseum/sandWord")]
    [InlineData("misasaInn", "stoppedClocks", "fumi", "misasa/bath")]
    [InlineData("misasaInn", "", "rival", "misasa/lastLetter")]
    public void WhoeverSpeaksIsThere(string map, string before, string beside, string scene)
    {
        var journey = new Journey();
        journey.Begin(map, () =>
        {
            Journey.Do(Journey.StepsUntil(before));
            Journey.HearScenesOnTheWay(scene.Split('/')[1]);
        });
        using var game = journey.Continue();
        var player = new Traveller(game, Way.Keyboard);
        player.Attend();
        if (beside.Length > 0 && !StoryConditions.Instance.IsTrue(["heard", scene]))
        {
            if (beside[0] == '@') player.Feet.GoTo(beside[1..]);
            else game.Find("Player").Transform.Position = game.Find(beside).Transform.Position - Vector3.UnitY;
            game.Seconds(.5);
            player.Attend();
        }
        if (!StoryConditions.Instance.IsTrue(["heard", scene])) StoryStarts.Instance.Start(["scene", scene.Split('/')[1]]);
        game.Seconds(.5);
        player.Attend();
        Assert.True(StoryConditions.Instance.IsTrue(["heard", scene]));
    }

    /// <summary>Two ways lead to the platform, and the nearer one ends at a door of the train.</summary>
    [Theory]
    [InlineData("moveTheStone", true)]
    [InlineData("leftRightLeft", false)]
    public void SheTakesTheWrongTrainBeforeThePlayerTakesTheRightOne(string next, bool isThere)
    {
        var journey = new Journey();
        journey.Begin("marugame", () => Journey.Do(Journey.StepsUntil(next)));
        using var game = journey.Continue();
        var player = new Traveller(game, Way.Keyboard);
        player.Attend();
        player.Feet.GoTo(isThere ? "firstDoor" : "platform");
        game.Seconds(.5);
        player.Attend();
        Assert.Equal(isThere, StoryConditions.Instance.IsTrue(["heard", "marugame/wrongTrain"]));
    }
}
