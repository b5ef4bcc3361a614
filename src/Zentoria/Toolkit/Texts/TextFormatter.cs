using System.Text.RegularExpressions;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Texts;

/// <summary>Changes a text before the player sees it.</summary>
public abstract class TextFormatter : DataAsset, ITextFormatter
{
    public virtual string Format(string originalString) => ProcessString(originalString);

    public abstract string ProcessString(string originalString);
}

public sealed class AppendGameTextFormatter : TextFormatter
{
    [Authored] GameText _text = new();

    public override string ProcessString(string originalString) => originalString + _text;
}

public sealed class WrapGameTextFormatter : TextFormatter
{
    [Authored] GameText _before = new();
    [Authored] GameText _after = new();

    public override string ProcessString(string originalString) => _before + originalString + _after;
}

public sealed class UpperCaseTextFormatter : TextFormatter
{
    public override string ProcessString(string originalString) => originalString.ToUpperInvariant();
}

public sealed class HideTextFormatter : TextFormatter
{
    [Authored] string _placeHolder = "";
    [Authored] bool _dontHideIfHearingImpaired = false;

    public override string ProcessString(string originalString) =>
        _dontHideIfHearingImpaired && AccessibilityOptions.Instance.HearingImpairedMode.Value ? originalString : _placeHolder;
}

/// <summary>Writes numbers as the player's country does.</summary>
public sealed class NumberTextFormatter : TextFormatter
{
    [Authored] bool _preventReplaceInBalises = true;

    public override string ProcessString(string originalString) =>
        StringUtils.FormatNumbersToCurrentCulture(originalString, _preventReplaceInBalises);
}

/// <summary>Puts other texts in place of tags such as &lt;localization=key&gt;.</summary>
public sealed class InsertGameTextFormatter : TextFormatter
{
    [Authored] string _baliseKey = "localization";
    [Authored] GameTextDictionaryVariable _localizationData = null!;

    public override string ProcessString(string originalString)
    {
        var text = originalString;
        foreach (Match tag in Regex.Matches(originalString, $"<{_baliseKey}=(.*?)>"))
            if (_localizationData.GetText(tag.Groups[1].Value) is { } inserted) text = text.Replace(tag.Value, inserted.GetText());
        return text;
    }
}

public sealed class CombinedTextFormatters : TextFormatter
{
    [Authored] TextFormatter[] _formatters = [];

    public override string ProcessString(string originalString) =>
        _formatters.Aggregate(originalString, static (text, formatter) => formatter.ProcessString(text));
}
