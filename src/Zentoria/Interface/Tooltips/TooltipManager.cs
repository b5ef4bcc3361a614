using Zentoria.Input;
using Zentoria.Interface.Navigation;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Tooltips;

/// <summary>
/// The way to every tooltip: <c>TooltipManager.Instance.Create(blueprint).SetText(…).Show()</c>. It opens where the pointer is, or at what gamepad and keyboard
/// have chosen.
/// </summary>
public sealed class TooltipManager : ComponentSingleton<TooltipManager>
{
    TooltipDisplayer? displayer;

    public Observable<TooltipModel> TooltipOpenedObservable => GetDisplayer().TooltipOpenedObservable;

    public TooltipBuilder Create(TooltipBlueprint blueprint) =>
        new(GetDisplayer(), blueprint, new TooltipModel(GetClickPosition()));

    public TooltipDisplayer GetDisplayer()
    {
        if (displayer == null) displayer = Object.AddComponent<TooltipDisplayer>();
        return displayer;
    }

    static Vector2 GetClickPosition() => UINavigator.Instance?.ElementInUse?.RectTransform.GetScreenPosition() ?? InputUtils.GetMouseUIPosition(false);
}
