using Xunit;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Scenes;

namespace Zentoria.Tests.Interface;

public class KitTests
{
    [Theory]
    [InlineData(1920, 1080), InlineData(1280, 720), InlineData(3840, 2160)]
    public void AllControlsSideBySide(int width, int height)
    {
        using var stage = new Stage(width, height);
        var kit = stage.Show("ui/kit");
        Named<Button>("Marked").IsMarked = true;
        stage.Frames(2);
        stage.Devices.MoveTo(Named<Button>("Hovered").Rect.WorldCenter);
        stage.Frames(20);
        stage.Save("kit");

        stage.Devices.MoveTo(Named<Button>("Pressed").Rect.WorldCenter);
        stage.Devices.Press(stage.Devices.Mouse.LeftButton);
        stage.Frames(20);
        stage.Save("kit-pressed");
        stage.Devices.Release(stage.Devices.Mouse.LeftButton);
        stage.Frames();

        stage.Click(Named<InputField>("Name").Object);
        stage.Click(Named<DropDown>("Speed").Object);
        stage.Frames(20);
        stage.Save("kit-open");

        T Named<T>(string name) where T : Component => kit.GetAllInChildren<T>().Single(x => x.Object.Name == name);
    }
}
