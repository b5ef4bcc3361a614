using System.Numerics;
using Xunit;
using Zentoria.Tests.Road;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.Maps;

namespace Zentoria.Tests.World;

public sealed class StrayTests
{
    static readonly Vector2 guest = new(39, -102), elsewhere = new(36, -101);

    /// <summary>One who came for the scene, one who moved and one who left, until the player has looked away.</summary>
    [Fact]
    public void WhoeverContinuesFindsPeopleWhereASceneLeftThem()
    {
        var journey = new Journey();
        journey.Begin("konpira");
        using (var game = journey.Continue())
        {
            game.SeeSceneOut();
            var people = game.Get<MapPeople>("Map");
            people.Appear("tome", guest);
            game.Get<DirectionDataContainer>("tome").SetDirection(Direction2D.Left);
            people.Appear("souta", elsewhere);
            people.Leave("soutaGran");
            people.EndScene();
            game.Seconds(1);
        }
        using (var game = journey.Continue())
        {
            game.Seconds(1);
            Assert.Equal(guest, game.Find("tome").Transform.Position.ToVector2());
            Assert.Equal(Direction2D.Left, game.Get<DirectionDataContainer>("tome").CurrentDirection);
            Assert.Equal(elsewhere, game.Find("souta").Transform.Position.ToVector2());
            Assert.Null(game.FindOrNone("soutaGran"));
            game.Find("Player").Transform.Position = new Vector3(24, -30, 0);
            game.Seconds(2);
            AreAtHome(game);
        }
        using var last = journey.Continue();
        AreAtHome(last);

        static void AreAtHome(TestGame game)
        {
            Assert.Null(game.FindOrNone("tome"));
            Assert.NotEqual(elsewhere, game.Find("souta").Transform.Position.ToVector2());
            Assert.NotNull(game.FindOrNone("soutaGran"));
        }
    }
}
