using Zentoria.Input;

namespace Zentoria.Interface.Tooltips;

/// <summary>The way to every tooltip: <c>TooltipManager.Instance.Create(blueprint).SetText(…).Show()</c>. It opens where the pointer is.</summary>
public sealed class TooltipManager : ComponentSingleton<TooltipManager>
{
    TooltipDisplayer? displayer;

    public Observable<TooltipModel> TooltipOpenedObservable => GetDisplayer().TooltipOpenedObservable;

    public TooltipBuilder Create(TooltipBlueprint blueprint) =>
        new(GetDisplayer(), blueprint, new TooltipModel(InputUtils.GetMouseUIPosition(false)));

    public TooltipDisplayer GetDisplayer()
    {
        if (displayer == null) displayer = Object.AddComponent<TooltipDisplayer>();
        return displayer;
    }
}
