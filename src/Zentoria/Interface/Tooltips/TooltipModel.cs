using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Tooltips;

/// <param name="ClickPosition">The point of the screen, in pixels, that the tooltip is placed around.</param>
/// <param name="VerticalOffset">Pixels between that point and a tooltip above or below it.</param>
/// <param name="Tag">Where it was opened, for analytics.</param>
/// <param name="IsSubTooltip">Opens over the open ones instead of replacing them.</param>
/// <param name="IsExplained">Not so for a word that the player has yet to meet.</param>
public sealed record TooltipModel(
    Vector2 ClickPosition,
    float VerticalOffset = 60,
    string? Text = "",
    Sprite? Image = null,
    string? Title = null,
    string? SubText = "",
    string Tag = "none",
    IPlayableAudio? Audio = null,
    bool IsSubTooltip = false,
    bool IsExplained = true)
{
    public bool HasTitle => !string.IsNullOrEmpty(Title);

    public bool HasImage => Image is not null;

    public bool HasSubText => !string.IsNullOrEmpty(SubText);

    public bool HasText => !string.IsNullOrEmpty(Text);
}
