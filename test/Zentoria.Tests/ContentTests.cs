using Xunit;
using Zentoria.Tests.Texts;

namespace Zentoria.Tests;

public class ContentTests
{
    [Fact]
    public void EverythingAuthoredIsRight()
    {
        using var game = new TextGame();
        Assert.Empty(game.Content.CheckAll().Select(x => x.Message));
    }
}
