using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Canvas;

public class SpeedTests
{
    [Fact]
    public void ASteadyFrameAllocatesNothing()
    {
        using var stage = new Stage(1280, 720);
        using var library = new ContentLibrary(Engine.Content.ContentFolder.Find());
        SceneObject.Instantiate(library.Get<Template>("ui/kit"), stage.Root);
        stage.Frames(100);
        Assert.Equal(0, Allocations.Of(() => stage.Frames(100)) / 100);
    }
}
