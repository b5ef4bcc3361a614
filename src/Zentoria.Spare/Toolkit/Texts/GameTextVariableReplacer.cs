namespace Zentoria.Toolkit.Texts;

public sealed class GameTextVariableReplacer : DataAsset, ITextFormatter
{
    [Authored] string _variable = "";
    [Authored] GameText _correspondingText = new();

    public string Format(string originalString) => originalString.Replace("#" + _variable, _correspondingText);
}
