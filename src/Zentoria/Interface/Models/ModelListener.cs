namespace Zentoria.Interface.Models;

/// <summary>
/// Follows the model of the nearest container for as long as a view listens: from its start, or while it is enabled. Without
/// a container a view shows what it shows without a model.
/// </summary>
static class ModelListener
{
    public static void ListenToModelChanges<T>(this Component view, Action<T?> show) where T : class => view.Listen(show)?.AddTo(view);

    public static void ListenToModelWhileEnabled<T>(this Component view, Action<T?> show) where T : class => view.Listen(show)?.AddToEnabled(view);

    static IDisposable? Listen<T>(this Component view, Action<T?> show) where T : class
    {
        if (view.GetInParents<ModelContainer>() is not null) return view.ListenClosestModel<T>().Subscribe(show);
        show(null);
        return null;
    }
}
