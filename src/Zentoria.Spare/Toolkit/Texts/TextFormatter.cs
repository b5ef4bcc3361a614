namespace Zentoria.Toolkit.Texts;

public sealed class PreprendStringTextFormatter : TextFormatter
{
    [Authored] string _before = "";

    public override string ProcessString(string originalString) => _before + originalString;
}

public sealed class StringArrayAppendFormatter : TextFormatter
{
    [Authored] StringArrayDataHolder _data = null!;
    [Authored] bool _sort = false;

    public override string ProcessString(string originalString)
    {
        var strings = _sort ? _data.Value.Order(StringComparer.CurrentCulture) : _data.Value.AsEnumerable();
        return $"{originalString}<page>{string.Join(", ", strings)}";
    }
}

/// <summary>Puts texts in place of names such as #PLAYER.</summary>
public sealed class VariableAndGameTextFormatterLibrary : TextFormatter
{
    [Authored] GameTextVariableReplacer[] _value = [];

    public GameTextVariableReplacer[] Value => _value;

    public void SetValue(GameTextVariableReplacer[] replacers) => _value = replacers;

    public override string ProcessString(string originalString) =>
        _value.Aggregate(originalString, static (text, replacer) => replacer.Format(text));
}

public sealed class GameTextVariableReplacer : DataAsset, ITextFormatter
{
    [Authored] string _variable = "";
    [Authored] GameText _correspondingText = new();

    public string Format(string originalString) => originalString.Replace("#" + _variable, _correspondingText);
}
