namespace Zentoria.Toolkit.Texts;

public sealed class PreprendStringTextFormatter : TextFormatter
{
    [Authored] string _before = "";

    public override string ProcessString(string originalString) => _before + originalString;
}
