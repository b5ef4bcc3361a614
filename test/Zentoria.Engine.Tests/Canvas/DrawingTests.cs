using SkiaSharp;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Canvas;

public class DrawingTests
{
    [Theory]
    [InlineData(1920, 1080), InlineData(1280, 720), InlineData(3840, 2160)]
    public void Skins(int width, int height)
    {
        using var app = new App();
        using var picture = new Picture(width, height);
        var root = RectObjects.Create("Canvas");
        root.AddComponent<UICanvas>();
        app.Scenes.Active.Add(root);
        var panel = root.AddRect("Panel", "top-left 800 500 40 40");
        panel.AddComponent<Image>().Skin = "panel_paper";
        var x = 40;
        foreach (var skin in new[] { "button_primary_normal", "button_accent_hover", "button_danger_selected", "pill", "time_fill", "toggle_on" })
        {
            panel.AddRect(skin, $"top-left 100 72 {x} 40").AddComponent<Image>().Skin = skin;
            x += 120;
        }
        picture.Draw(new SKColor(0xFFF0E6D2)).Save($"skins-{height}");
    }
}
