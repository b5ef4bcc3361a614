namespace Zentoria.Toolkit.Containers;

/// <summary>Holds the model that the views beneath it show.</summary>
public sealed class ModelContainer : Component
{
    readonly ObservableValue<object?> model = new();

    public ReadOnlyValue<object?> ModelProperty => model;

    public void SetValue(object? value, bool forceNotify = false) => model.SetValue(value, forceNotify);

    public T? GetValue<T>() => model.Value is T known ? known : default;
}

public static class ModelContainerExtensions
{
    public static ReadOnlyValue<object?> ListenClosestModel(this Component view) => Closest(view).ModelProperty;

    /// <summary>Follows the model of the nearest container. One of another kind reads as none.</summary>
    public static ReadOnlyValue<T?> ListenClosestModel<T>(this Component view) =>
        Closest(view).ModelProperty.Map(static x => x is T known ? known : default);

    public static T? GetModel<T>(this Component view) => Closest(view).GetValue<T>();

    static ModelContainer Closest(Component view) => view.GetInParents<ModelContainer>()
        ?? throw new InvalidOperationException(
            $"{view.Object.HierarchyName}: {view.GetType().Name} shows a model, but no ModelContainer stands on its object or above. "
            + "Add one to the root of the template.");
}
