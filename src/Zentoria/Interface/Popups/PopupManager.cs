namespace Zentoria.Interface.Popups;

/// <summary>
/// The way to every popup: <c>PopupManager.Instance.Create(blueprint).SetDescription(…).Show()</c>. One kind of popup shows one
/// thing at a time; another kind opens over it.
/// </summary>
public sealed class PopupManager : ComponentSingleton<PopupManager>
{
    PopupDisplayer? popupDisplayer;

    public PopupBuilder Create(PopupBlueprint blueprint) => new(GetPopupDisplayer(), blueprint, new PopupModel());

    public PopupDisplayer GetPopupDisplayer()
    {
        if (popupDisplayer == null) popupDisplayer = Object.AddComponent<PopupDisplayer>();
        return popupDisplayer;
    }
}
