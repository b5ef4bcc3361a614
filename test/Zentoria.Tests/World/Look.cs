using System.Numerics;
using Xunit;
using Zentoria.Engine.Input;
using Zentoria.Testing;
namespace Zentoria.Tests.World;
public class Look
{
    [Fact]
    public void Now()
    {
        using var game = new TestGame("takamatsu");
        game.Seconds(1);
        game.Screenshot("people");
        game.Find("Player").Transform.Position = new Vector3(50.6f, -23, 0);
        game.Seconds(1);
        game.Screenshot("postbox");
        game.Tap(Key.E);
        game.Seconds(3);
        game.Screenshot("postbox2");
    }
}
