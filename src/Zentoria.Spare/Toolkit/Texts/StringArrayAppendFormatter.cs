namespace Zentoria.Toolkit.Texts;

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
