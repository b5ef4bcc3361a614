using Xunit;
using Zentoria.Engine.Content.Art;
using Zentoria.Interface.Popups;

namespace Zentoria.Tests.Interface;

public sealed class PopupTests
{
    [Theory]
    [InlineData(1280, 720), InlineData(1920, 1080)]
    public void Pictures(int width, int height)
    {
        using var stage = new Stage(width, height);
        PopupManager.Instance!.Create(stage.Content.Get<PopupBlueprint>("popups/confirmation"))
            .SetTitle("A present for Hana?").SetDescription("She loves sweets from <style=Town>Kyoto</style>.")
            .SetImage(new Sprite("ui/icons/gift")).SetCancelButtonText("Not now").SetConfirmationButtonText("Give it").Show();
        stage.Frames(40);
        stage.Save("popup");
    }
}
