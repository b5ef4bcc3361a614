using System.Numerics;
using Xunit;
using Zentoria.Interface.Tooltips;

namespace Zentoria.Tests.Interface;

public sealed class TooltipTests
{
    [Theory]
    [InlineData(1280, 720), InlineData(1920, 1080)]
    public void Pictures(int width, int height)
    {
        using var stage = new Stage(width, height);
        var blueprint = stage.Content.Get<TooltipBlueprint>("tooltips/text");
        stage.Devices.MoveTo(new Vector2(width * .5f, height * .3f));
        stage.Frames();
        TooltipManager.Instance!.Create(blueprint).SetTitle("駅[えき]").SetText("station").Show();
        stage.Frames(20);
        stage.Save("tooltip");
        stage.Devices.MoveTo(new Vector2(width * .9f, height * .8f));
        stage.Frames();
        TooltipManager.Instance!.Create(blueprint).SetText("A verb that likes to stand at the end. Everything else in the sentence can wait for it.").Show();
        stage.Frames(20);
        stage.Save("tooltip-corner");
    }
}
