namespace Zentoria.Input.Bindings;

/// <summary>What the holders above a view say it is about.</summary>
static class BindingLookups
{
    public static InputActionData ClosestAction(this Component view) => (view.GetInParents<InputActionHolder>()
        ?? throw Missing(view, nameof(InputActionHolder), "names the action")).ActionData;

    public static BindingGroupData ClosestBindingGroup(this Component view) => (view.GetInParents<BindingGroupDataContainer>()
        ?? throw Missing(view, nameof(BindingGroupDataContainer), "names the devices")).GetBindingGroup;

    public static IControlMapper ClosestControlMapper(this Component view) => view.GetInParents<IControlMapper>()
        ?? throw Missing(view, nameof(InputActionHolder), "names the action");

    static InvalidOperationException Missing(Component view, string holder, string use) =>
        new($"{view.Object.HierarchyName}: {view.GetType().Name} finds no {holder} above it, which {use}. Add one to its row.");
}
