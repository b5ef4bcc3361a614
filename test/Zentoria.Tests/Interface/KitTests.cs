using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Content;
using Zentoria.Engine.Scenes;
using CanvasStage = Zentoria.Engine.Tests.Canvas.Stage;

namespace Zentoria.Tests.Interface;

public class KitTests
{
    [Theory]
    [InlineData(1920, 1080), InlineData(1280, 720), InlineData(3840, 2160)]
    public void AllControlsSideBySide(int width, int height)
    {
        using var stage = new CanvasStage(width, height);
        using var library = new ContentLibrary(ContentFolder.Find(), typeof(ZentoriaGame).Assembly);
        var kit = SceneObject.Instantiate(library.Get<Template>("ui/kit"), stage.Root);
        Assert.Empty(library.Problems);

        Named<Button>("Marked").IsMarked = true;
        stage.Frames(2);
        stage.Devices.MoveTo(CanvasStage.CenterOf(Named<Button>("Hovered")));
        stage.Frames(20);
        stage.Save($"kit-{height}");

        stage.Devices.MoveTo(CanvasStage.CenterOf(Named<Button>("Pressed")));
        stage.Devices.Press(stage.Devices.Mouse.LeftButton);
        stage.Frames(20);
        stage.Save($"kit-{height}-pressed");
        stage.Devices.Release(stage.Devices.Mouse.LeftButton);
        stage.Frames();

        stage.Click(Named<InputField>("Name"));
        stage.Click(Named<DropDown>("Speed"));
        stage.Frames(20);
        stage.Save($"kit-{height}-open");

        T Named<T>(string name) where T : Component => kit.GetAllInChildren<T>().Single(x => x.Object.Name == name);
    }
}
