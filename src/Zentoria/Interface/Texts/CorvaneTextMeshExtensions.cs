using SkiaSharp;

namespace Zentoria.Interface.Texts;

/// <summary>Signs behind a text that tell what a click on it does.</summary>
public static class CorvaneTextMeshExtensions
{
    public static string WithSpeaker(this string text) => text.WithSpeaker(SKColors.Black);

    public static string WithSpeaker(this string text, SKColor color) => text.AppendSprite("Speaker", color);

    public static string WithCalligraphy(this string text, SKColor color) => text.AppendSprite("Calligraphy", color);
}
