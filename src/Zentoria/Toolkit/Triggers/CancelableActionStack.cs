namespace Zentoria.Toolkit.Triggers;

/// <summary>Something open that the back action closes first.</summary>
public class CancelableAction(Action? action)
{
    public string? Tag { get; set; }

    public virtual void Cancel() => action?.Invoke();
}

/// <summary>What the back action unwinds before it closes a screen.</summary>
public sealed class CancelableActionStack : AppWide<CancelableActionStack>
{
    readonly Stack<CancelableAction?> stack = new();

    public bool IsEmpty => stack.All(static x => x is null);

    public CancelableAction Add(CancelableAction cancelable)
    {
        stack.Push(cancelable);
        return cancelable;
    }

    /// <summary>What was opened after the element is cancelled with it.</summary>
    public void Remove(CancelableAction? element, bool alsoTriggerAction)
    {
        if (element is null) return;
        while (stack.TryPop(out var top))
        {
            var isElement = ReferenceEquals(top, element);
            if (!isElement || alsoTriggerAction) top?.Cancel();
            if (isElement) return;
        }
    }

    public bool CancelLastAction()
    {
        while (stack.TryPop(out var top))
        {
            if (top is null) continue;
            top.Cancel();
            return true;
        }
        return false;
    }
}
