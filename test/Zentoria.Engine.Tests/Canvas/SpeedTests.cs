using System.Diagnostics;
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
        var before = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        stage.Frames(200);
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        TestContext.Current.TestOutputHelper!.WriteLine($"{watch.Elapsed.TotalMilliseconds / 200} ms a frame");
        Assert.Equal(0, bytes / 200);
    }
}
