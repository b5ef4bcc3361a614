using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Texts;

/// <summary>Shows a list of strings one below the other. Several views side by side may share one list as its columns.</summary>
public sealed class TextViewFromStringArray : BasicText
{
    [Authored] StringArrayDataHolder _stringArray = null!;
    [Authored] bool _alphabeticalOrder = true;
    [Authored] Optional<TextFormatter> _formatter = default;
    [Authored] Optional<int> _columnIndex = default;
    [Authored] Optional<int> _nColumns = default;

    protected override void OnStart() => SetText(GetText());

    public string GetText()
    {
        var elements = _alphabeticalOrder ? _stringArray.Value.Order(StringComparer.CurrentCulture) : _stringArray.Value.AsEnumerable();
        return string.Concat(elements.Where((_, i) => ShouldInclude(i)).Select(x => ProcessElement(x) + "\n"));
    }

    public bool ShouldInclude(int index) => !_columnIndex.TryGet(out var column) || index % _nColumns.Value == column;

    public string ProcessElement(string element) => _formatter.TryGet(out var formatter) ? formatter.ProcessString(element) : element;
}
