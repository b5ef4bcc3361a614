using Xunit;
using Zentoria.Tests.Road;
using Zentoria.World.Characters;

namespace Zentoria.Tests.World;

public sealed class TaskMarkTests
{
    /// <summary>What Igusa asks for ends in a talk within the scene that hers begins.</summary>
    [Theory]
    [InlineData("firstMat", true)]
    [InlineData("houseWords", false)]
    public void WhoeverTheTaskWaitsForIsMarked(string next, bool isMarked)
    {
        var journey = new Journey();
        journey.Begin("roadKurashiki2", () => Journey.Do([.. Journey.StepsUntil(next)]));
        using var game = journey.Continue();
        game.Seconds(1);
        Assert.Equal(isMarked, game.App.Scenes.FindComponents<TaskMarkSpawner>().Any(static x => x.Object.Name == "igusa" && x.Object.Children.Any(static y => y.Name == "TaskMark")));
    }
}
