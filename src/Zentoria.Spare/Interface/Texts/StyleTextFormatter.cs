/*
 * Wraps a string in one authored style, first stripping the styles already in it if asked to.
 */
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Texts;

public sealed class StyleTextFormatter : TextFormatter
{
    [Authored] string _style = "";
    [Authored] bool _removeAllPreviousStyles = false;

    public override string ProcessString(string originalString) =>
        (_removeAllPreviousStyles ? originalString.RemoveAllStyles() : originalString).WithStyle(_style);
}
