using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Tooltips;

/// <summary>Puts a tooltip together; every setter replaces the model and leaves the old one as it was.</summary>
public sealed class TooltipBuilder(TooltipDisplayer displayer, TooltipBlueprint blueprint, TooltipModel model)
{
    public TooltipDisplayer Displayer => displayer;
    public TooltipBlueprint Blueprint => blueprint;
    public TooltipModel Model { get; internal set; } = model;
}

public static class TooltipBuilderExtensions
{
    public static TooltipBuilder SetText(this TooltipBuilder builder, string? text) => builder.With(builder.Model with { Text = text });

    public static TooltipBuilder SetTitle(this TooltipBuilder builder, string? title) => builder.With(builder.Model with { Title = title });

    public static TooltipBuilder SetTag(this TooltipBuilder builder, string tag) => builder.With(builder.Model with { Tag = tag });

    public static TooltipBuilder SetClickPosition(this TooltipBuilder builder, Vector2 position) =>
        builder.With(builder.Model with { ClickPosition = position });

    public static TooltipBuilder SetVerticalOffset(this TooltipBuilder builder, float offset) => builder.With(builder.Model with { VerticalOffset = offset });

    public static TooltipBuilder SetIsSubTooltip(this TooltipBuilder builder, bool isSubTooltip) =>
        builder.With(builder.Model with { IsSubTooltip = isSubTooltip });

    public static TooltipBuilder SetIsExplained(this TooltipBuilder builder, bool isExplained) =>
        builder.With(builder.Model with { IsExplained = isExplained });

    public static TooltipBuilder SetImage(this TooltipBuilder builder, Sprite? image) => builder.With(builder.Model with { Image = image });

    public static TooltipBuilder SetAudio(this TooltipBuilder builder, IPlayableAudio? audio) => builder.With(builder.Model with { Audio = audio });

    /// <summary>Asks for the tooltip and answers its object, which opens two frames later.</summary>
    public static SceneObject Show(this TooltipBuilder builder) => builder.Displayer.Show(builder);

    static TooltipBuilder With(this TooltipBuilder builder, TooltipModel model)
    {
        builder.Model = model;
        return builder;
    }
}
