namespace Zentoria.Interface.Popups;

/// <summary>
/// A kind of popup, by its look: a <see cref="Screens.UIScreenDisplayer"/> and a <see cref="PopupModelContainer"/> stand on the template's root.
/// </summary>
public sealed class PopupBlueprint : DataAsset
{
    [Authored] Template _popupTemplate = null!;

    public Template GetTemplate() => _popupTemplate;
}
