using Zentoria.Engine.Canvas.Controls;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Texts.DropDowns;

/// <summary>Lets the back action close the open list.</summary>
[Requires(typeof(DropDown))]
public sealed class DropdownCancelActionRegister : Component
{
    DropDown dropdown = null!;
    CancelableAction? cancelableAction;
    bool wasExpanded;

    protected override void OnCreated() => dropdown = Get<DropDown>()!;

    protected override void OnFrame()
    {
        if (dropdown.IsExpanded == wasExpanded) return;
        wasExpanded = dropdown.IsExpanded;
        if (wasExpanded) cancelableAction = CancelableActionStack.Instance.Add(new CancelableAction(Close) { Tag = "Dropdown" });
        else Unregister();
    }

    protected override void OnDisabled()
    {
        Unregister();
        wasExpanded = false;
    }

    /// <summary>Closes the list for the back action, which has taken its entry off the stack already.</summary>
    void Close()
    {
        cancelableAction = null;
        dropdown.Hide();
    }

    void Unregister()
    {
        var registered = cancelableAction;
        cancelableAction = null;
        CancelableActionStack.Instance.Remove(registered, alsoTriggerAction: true);
    }
}
