using System.Diagnostics;

namespace Zentoria.Interface.Screens;

/// <summary>
/// The open screens, the topmost last. A screen may stand in it twice: opened again from below, it comes to the top and
/// keeps its old place. The list tells of an opened screen before the screen's own flags change.
/// </summary>
public sealed class UIScreenStack : DataAsset
{
    readonly ObservableList<UIScreen> stack = new();

    public ObservableList<UIScreen> Stack => stack;

    public int Count => stack.Count;

    public bool IsEmpty => Count == 0;

    public UIScreen? GetLast() => IsEmpty ? null : stack[^1];

    public bool Contains(UIScreen screen) => stack.Contains(screen);

    public int GetLastIndexOf(UIScreen screen)
    {
        for (var i = Count - 1; i >= 0; i--)
            if (stack[i] == screen) return i;
        return -1;
    }

    public UIScreen? GetLastScreenOfLayer(UIScreenLayer? layer)
    {
        for (var i = Count - 1; i >= 0; i--)
            if (stack[i].Layer == layer) return stack[i];
        return null;
    }

    public bool HasAnyScreenOfType(UIScreenLayer? layer) => GetLastScreenOfLayer(layer) != null;

    public bool HasAnyScreenOfTypes(UIScreenLayer[] layers) => stack.Any(x => layers.Contains(x.Layer));

    public void Open(UIScreen screen) => AddScreenToStack(screen);

    public void AddScreenToStack(UIScreen screen)
    {
        var covered = GetLastScreenOfLayer(screen.Layer);
        var isOnTop = covered == screen;
        if (!isOnTop) stack.Add(screen);
        screen.SetIsInStack(true);
        screen.SetIsVisible(true);
        if (!isOnTop) covered?.SetIsVisible(false);
    }

    /// <summary>Opens a screen in place of the topmost one, if that is of the same layer.</summary>
    public void OpenWithReplace(UIScreen screen)
    {
        var last = GetLast();
        if (last == screen && screen.IsVisible.Value) return;
        if (last != null && last.Layer == screen.Layer) CloseLast(isReplace: true, isBack: false);
        AddScreenToStack(screen);
    }

    public bool RemoveLast(UIScreen screen)
    {
        var index = GetLastIndexOf(screen);
        if (index >= 0) stack.RemoveAt(index);
        return index >= 0;
    }

    public void RemoveScreenFromStack(UIScreen screen)
    {
        RemoveLast(screen);
        if (!Contains(screen)) screen.SetIsInStack(false);
        screen.SetIsVisible(false);
        GetLastScreenOfLayer(screen.Layer)?.SetIsVisible(true);
    }

    /// <summary>Closes every screen from the top down to this place.</summary>
    /// <param name="isReplace">Another screen follows at once, so the frame around the closed one stays.</param>
    /// <param name="isBack">Stops at a screen that does not close on back.</param>
    /// <returns>Whether there was anything at that place, even if it refused to close.</returns>
    public bool Close(int index, bool isReplace, bool isBack)
    {
        if (index < 0 || index >= Count) return false;
        foreach (var screen in stack.Skip(index).Reverse().ToArray())
        {
            if (isBack && screen.DontCloseOnBack) return true;
            RemoveScreenFromStack(screen);
        }
        if (!isReplace) CloseFrameAt(index - 1);
        return true;
    }

    public bool Close(UIScreen screen) => Close(GetLastIndexOf(screen), isReplace: false, isBack: false);

    public bool CloseLast(bool isReplace, bool isBack) => Close(Count - 1, isReplace, isBack);

    public void CloseAll() => Close(0, isReplace: false, isBack: false);

    /// <summary>Closes what lies above the screen.</summary>
    public void CloseUntil(UIScreen screen)
    {
        var index = GetLastIndexOf(screen);
        if (index >= 0 && index < Count - 1) Close(stack[index + 1]);
    }

    /// <summary>Writes down what is open, in builds made to look into that.</summary>
    [Conditional("SCREEN_LOG")]
    public void Log() => Engine.Core.Log.Info($"Open screens: {string.Join(", ", stack.Select(static x => x.Name))}");

    void CloseFrameAt(int index)
    {
        if (index >= 0 && index < Count && stack[index] is UIScreenParent frame && frame.AreAllChildrenClosed()) Close(frame);
    }
}
