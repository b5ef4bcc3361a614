using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;

namespace Zentoria.Testing;

/// <summary>What the interface shows at a moment, as lines that can be compared: texts, pictures, colours, sizes and how far lists are scrolled.</summary>
public static class Sights
{
    const float least = .01f;

    public static IEnumerable<string> Of(TestGame game) => game.App.Scenes.Loaded.SelectMany(static x => x.Roots).SelectMany(static x => Below(x, x.Name));

    /// <summary>What chance decides is the same from here on.</summary>
    public static void Reseed(TestGame game)
    {
        var (chance, same) = (game.App.Services.Get<RandomSources>(), RandomSources.Seeded(1));
        (chance.NewGenerator, chance.NewKey, chance.NextShare) = (same.NewGenerator, same.NewKey, same.NextShare);
    }

    static IEnumerable<string> Below(SceneObject at, string path)
    {
        if (!at.Active || at.Get<CanvasGroup>() is { Alpha: < least }) return [];
        return at.Components.Where(static x => x.Enabled).Select(Look).OfType<string>().Select(x => $"{path} {x}")
            .Concat(at.Children.SelectMany(x => Below(x, $"{path}/{x.Name}")));
    }

    static string? Look(Component part) => part switch
    {
        Text { Value: "" } => null,
        Text text => $"'{text.Value}' {text.Color} {text.FontSize:0} {Size(text)}",
        Image { Color.Alpha: > 0 } image => $"{image.Skin}{image.Sprite?.Path} {image.Color} {Size(image)}",
        ScrollView scroll => $"scrolled to {scroll.VerticalNormalizedPosition:0.0}",
        _ => null,
    };

    static string Size(Graphic graphic) => $"{graphic.Rect.Width:0} x {graphic.Rect.Height:0}";
}
