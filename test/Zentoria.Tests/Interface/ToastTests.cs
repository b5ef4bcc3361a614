using SkiaSharp;
using Xunit;
using Zentoria.Engine.Content.Art;
using Zentoria.Interface.Toasts;

namespace Zentoria.Tests.Interface;

public sealed class ToastTests
{
    [Theory]
    [InlineData(1280, 720), InlineData(1920, 1080)]
    public void Pictures(int width, int height)
    {
        using var stage = new Stage(width, height);
        MicroMessageManager.Instance!.Create(stage.Content.Get<MicroMessageBlueprint>("toasts/simple"))
            .SetText("You mastered <b>water</b>").SetTextColor(new SKColor(0xFF2B2A33)).SetImage(new Sprite("ui/icons/status_mastered")).Show(2);
        stage.Frames(40);
        stage.Save("toast");
    }
}
