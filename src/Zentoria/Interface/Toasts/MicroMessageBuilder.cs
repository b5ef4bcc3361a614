using SkiaSharp;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Toasts;

/// <summary>Puts a toast together; every setter replaces the model and leaves the old one as it was.</summary>
public sealed class MicroMessageBuilder(MicroMessageDisplayer displayer, MicroMessageBlueprint blueprint, MicroMessageModel model)
{
    public MicroMessageDisplayer Displayer => displayer;
    public MicroMessageBlueprint Blueprint => blueprint;
    public MicroMessageModel Model { get; internal set; } = model;

    /// <summary>For how long it was on show before scenes took its place.</summary>
    internal double SeenSec { get; set; }
}

public static class MicroMessageBuilderExtensions
{
    /// <summary>Time enough to read a line of news.</summary>
    const float usualSec = 3;

    public static MicroMessageBuilder SetText(this MicroMessageBuilder builder, string text) => builder.With(builder.Model with { Text = text });

    public static MicroMessageBuilder SetTextColor(this MicroMessageBuilder builder, SKColor color) => builder.With(builder.Model with { TextColor = color });

    public static MicroMessageBuilder SetFontSizeMultiplier(this MicroMessageBuilder builder, float multiplier) =>
        builder.With(builder.Model with { FontSizeMultiplier = multiplier });

    public static MicroMessageBuilder SetSound(this MicroMessageBuilder builder, GameSound? sound) => builder.With(builder.Model with { Sound = sound });

    public static MicroMessageBuilder SetSecondarySound(this MicroMessageBuilder builder, GameSound? sound) =>
        builder.With(builder.Model with { SecondarySound = sound });

    public static MicroMessageBuilder SetImage(this MicroMessageBuilder builder, Sprite? image) => builder.With(builder.Model with { Image = image });

    /// <summary>For what is news only now, before everything that waits.</summary>
    public static MicroMessageBuilder GoFirst(this MicroMessageBuilder builder) => builder.With(builder.Model with { GoesFirst = true });

    /// <summary>Shows the toast at once, or after those before it.</summary>
    public static void Show(this MicroMessageBuilder builder, float durationSec = usualSec) =>
        builder.Displayer.Show(builder.With(builder.Model with { DurationSec = durationSec }));

    static MicroMessageBuilder With(this MicroMessageBuilder builder, MicroMessageModel model)
    {
        builder.Model = model;
        return builder;
    }
}
