namespace Zentoria.Toolkit.Texts;

/// <summary>Puts texts in place of names such as #PLAYER.</summary>
public sealed class VariableAndGameTextFormatterLibrary : TextFormatter
{
    [Authored] GameTextVariableReplacer[] _value = [];

    public GameTextVariableReplacer[] Value => _value;

    public void SetValue(GameTextVariableReplacer[] replacers) => _value = replacers;

    public override string ProcessString(string originalString) =>
        _value.Aggregate(originalString, static (text, replacer) => replacer.Format(text));
}
