using Zentoria.Interface.Screens;

namespace Zentoria.Interface.Popups;

/// <summary>Keeps one live popup of each kind and opens it with whatever is to be shown.</summary>
public sealed class PopupDisplayer : Component
{
    readonly Dictionary<PopupBlueprint, SceneObject> instantiatedPopups = [];

    public SceneObject ShowPopup(PopupBuilder builder)
    {
        var popup = CreatePopupIfNeeded(builder.Blueprint);
        var container = popup.Get<PopupModelContainer>()!;
        container.TimesShown++;
        container.SetValue(builder.Model);
        popup.Get<UIScreenDisplayer>()!.Screen.Open();
        return popup;
    }

    public SceneObject CreatePopupIfNeeded(PopupBlueprint blueprint)
    {
        if (instantiatedPopups.TryGetValue(blueprint, out var known)) return known;
        return instantiatedPopups[blueprint] = SceneObject.Instantiate(blueprint.GetTemplate(), Object);
    }
}
