using System.Text.RegularExpressions;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Tooltips;

/// <summary>Turns <c>&lt;tooltip key=K&gt;label&lt;/tooltip&gt;</c> into a link that <see cref="LocalizationTooltipInTextOpener"/> explains.</summary>
public sealed partial class TooltipLinkFormatter : TextFormatter
{
    public const string LinkPrefix = "localization-";

    [Authored] string _tooltipStyle = "Tooltip";

    public override string ProcessString(string originalString) =>
        Pattern().Replace(originalString, mark => $"<link={LinkPrefix}{mark.Groups[1]}><style={_tooltipStyle}>{mark.Groups[2]}</style></link>");

    [GeneratedRegex(@"<tooltip key=([^\s>]+)>([^<]+)</tooltip>")]
    private static partial Regex Pattern();
}
