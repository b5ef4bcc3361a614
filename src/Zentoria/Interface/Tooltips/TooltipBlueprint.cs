namespace Zentoria.Interface.Tooltips;

/// <summary>
/// A kind of tooltip, by its look: a <see cref="Screens.UIScreenDisplayer"/> and a <see cref="TooltipModelContainer"/> stand on the template's root.
/// </summary>
public sealed class TooltipBlueprint : DataAsset
{
    [Authored] Template _template = null!;

    public Template GetTemplate() => _template;
}
