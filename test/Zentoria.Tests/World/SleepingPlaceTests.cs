using System.Numerics;
using Xunit;
using Zentoria.Engine.Physics;
using Zentoria.Interface.SceneLoading;

namespace Zentoria.Tests.World;

public sealed class SleepingPlaceTests
{
    /// <summary>Walls that stayed would stand in the way in every later place.</summary>
    [Theory]
    [InlineData("dartfold")]
    [InlineData("introduction")]
    public void APlaceTakesItsWallsIntoItsSleep(string above)
    {
        using var game = new TestGame("takamatsuStage");
        game.Seconds(2);
        var walls = CountColliders();
        AdditionalSceneLoader.Instance.LoadAdditionalScene(above, transitionIn: true, transitionOut: true);
        game.Seconds(5);
        game.Until(() => game.IsShown);
        AdditionalSceneLoader.Instance.UnloadCurrentAdditionalScene(transitionIn: true, transitionOut: true);
        game.Seconds(5);
        game.Until(() => game.IsShown);
        Assert.Equal(walls, CountColliders());
    }

    static int CountColliders()
    {
        var found = new List<Collider>();
        PhysicsSystem.Current.OverlapCircle(Vector2.Zero, 1000, LayerMask.All, found);
        return found.Count;
    }
}
