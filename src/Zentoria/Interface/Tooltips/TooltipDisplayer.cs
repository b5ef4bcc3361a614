using Zentoria.Input;
using Zentoria.Interface.Screens;

namespace Zentoria.Interface.Tooltips;

/// <summary>Keeps one live tooltip of each kind and opens it with whatever is to be shown.</summary>
public sealed class TooltipDisplayer : Component
{
    const int openingFrames = 2;

    readonly Subject<TooltipModel> onTooltipOpened = new();
    readonly Dictionary<TooltipBlueprint, SceneObject> tooltipsPool = [];
    readonly List<TooltipData> currentTooltips = [];

    double shownSince;

    public sealed record TooltipData(SceneObject TooltipObject, TooltipBlueprint Blueprint);

    public Observable<TooltipModel> TooltipOpenedObservable => onTooltipOpened;

    /// <summary>One is open, and there was time to read it.</summary>
    public bool IsAnyRead => PressGuard.IsHabitOver(shownSince)
        && currentTooltips.Exists(static x => x.TooltipObject.Get<UIScreenDisplayer>()!.Screen.IsInStack.Value);

    /// <summary>Opens the tooltip when the press that asked for it is over, else that press would close it.</summary>
    public SceneObject Show(TooltipBuilder builder)
    {
        CloseCurrentTooltipsIfNeeded(builder);
        var tooltip = CreateIfNeeded(builder.Blueprint);
        var model = builder.Model;
        Later.Frames(openingFrames, () => Open(tooltip, model)).AddTo(this);
        onTooltipOpened.OnNext(model);
        currentTooltips.Add(new TooltipData(tooltip, builder.Blueprint));
        shownSince = PressGuard.Now;
        return tooltip;
    }

    public void CloseCurrentTooltipsIfNeeded(TooltipBuilder builder)
    {
        if (!builder.Model.IsSubTooltip) CloseAll();
    }

    public void CloseAll()
    {
        foreach (var (tooltip, _) in currentTooltips.ToArray()) tooltip.Get<UIScreenDisplayer>()!.Screen.Close();
        currentTooltips.Clear();
    }

    public SceneObject CreateIfNeeded(TooltipBlueprint blueprint)
    {
        if (tooltipsPool.TryGetValue(blueprint, out var known)) return known;
        return tooltipsPool[blueprint] = SceneObject.Instantiate(blueprint.GetTemplate(), Object);
    }

    /// <summary>Opens the screen first, so that views which wake with it still hear of the opening.</summary>
    static void Open(SceneObject tooltip, TooltipModel model)
    {
        tooltip.Get<UIScreenDisplayer>()!.Screen.Open();
        var container = tooltip.Get<TooltipModelContainer>()!;
        container.SetValue(model);
        container.NotifyOpen(model);
    }
}
