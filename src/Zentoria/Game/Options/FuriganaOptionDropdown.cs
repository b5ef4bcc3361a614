using Zentoria.Dictionary.Display;
using Zentoria.Interface.Texts.DropDowns;

namespace Zentoria.Game.Options;

/// <summary>When readings stand above kanji; the entries are authored in the order of <see cref="FuriganaMode"/>.</summary>
public sealed class FuriganaOptionDropdown : ReactiveTextMeshDropdown
{
    [Authored] FuriganaSaveDataHolder _saveData = null!;

    protected override string[]? GetOptions() => null;

    protected override ReadOnlyValue<int> ReactiveProperty => _saveData.OptionProperty;

    protected override void SetValue(int value) => _saveData.ChangeOption(value);
}
