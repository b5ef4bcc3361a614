namespace Zentoria.Interface.Screens;

/// <summary>Something that can be open: a menu, a panel, a popup. What shows it follows its two flags.</summary>
public class UIScreen : DataAsset
{
    readonly ObservableValue<bool> isInStack = new();
    readonly ObservableValue<bool> isVisible = new();

    [Authored] UIScreenLayer? _layer = null;
    [Authored] bool _closesDuringScenes = false;
    [Authored] UIScreenStack _stack = null!;
    [Authored] bool _dontCloseOnBack = false;

    public UIScreenLayer? Layer => _layer;

    /// <summary>Whether it can be left although the scene that opened it cannot be skipped.</summary>
    public bool ClosesDuringScenes => _closesDuringScenes;

    /// <summary>Whether the back action leaves it and everything below it open.</summary>
    public bool DontCloseOnBack => _dontCloseOnBack;

    public ReadOnlyValue<bool> IsInStack => isInStack;

    /// <summary>Whether it is open and not covered by a later screen of its layer.</summary>
    public ReadOnlyValue<bool> IsVisible => isVisible;

    public void Open() => _stack.AddScreenToStack(this);

    public void OpenWithReplace() => _stack.OpenWithReplace(this);

    public void Close() => _stack.Close(this);

    /// <summary>Closes this screen and leaves open what was opened above it.</summary>
    public void CloseAlone() => _stack.RemoveScreenFromStack(this);

    public void CloseAllThenOpen()
    {
        _stack.CloseAll();
        Open();
    }

    public void CloseAllScreenUntilMe() => _stack.CloseUntil(this);

    internal void SetIsInStack(bool value) => isInStack.SetValue(value);

    internal void SetIsVisible(bool value) => isVisible.SetValue(value);
}

/// <summary>Frames other screens and closes with the last of them.</summary>
public sealed class UIScreenParent : UIScreen
{
    [Authored] UIScreen[] _children = [];

    public bool AreAllChildrenClosed() => !_children.Any(static x => x.IsInStack.Value);
}
