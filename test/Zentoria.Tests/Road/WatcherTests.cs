using R3;
using Xunit;
using Zentoria.Story.Sequences;
using Zentoria.World.Maps;

namespace Zentoria.Tests.Road;

public sealed class WatcherTests
{
    /// <summary>Where the father has left, his greeting comes from nobody.</summary>
    [Fact]
    public void ASpeakerWhoIsNotThereAndWhatOutlivesASceneAreFaults()
    {
        var journey = new Journey();
        journey.Begin("takamatsuGuesthouse", static () => Journey.Do("planeToJapan", "lostLuggage"));
        using var game = journey.Continue();
        game.App.Scenes.FindComponent<MapPeople>()!.Leave("father");
        Faults.Expect("takamatsu/nobodyAnswers, father is not there");
        Faults.Expect("afterwards bars left");
        ActionSequenceEvents.Instance.OnActionSequenceFinished.Subscribe(static _ => CinemaMode.Instance!.On());
        var player = new Traveller(game, Way.Keyboard);
        player.Attend();
        game.Seconds(8);
    }
}
