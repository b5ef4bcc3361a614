using Zentoria.Engine.Input.Actions;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Input.Bindings;

/// <summary>Tags actions that must not share a control: those with the same tag are used at the same time.</summary>
public sealed class InputActionBindingGroup : DataAsset;

/// <summary>An action that players can bind anew, or one direction of it.</summary>
public sealed class InputActionData : DataAsset, IControlMapper, IControlName
{
    [Authored] InputActionReference _action = null!;
    [Authored] GameText _actionText = new();
    [Authored] InputActionBindingGroup[] _bindingGroups = [];
    [Authored] string _compositeName = "";
    [Authored] string _compositePart = "";

    public InputActionReference ActionRef => _action;
    public InputAction? Action => _action.Action;
    public string Label => _actionText;
    public InputActionBindingGroup[] BindingGroups => _bindingGroups;
    public string CompositeName => _compositeName;
    public string CompositePart => _compositePart;
    public bool IsComposite => _compositePart != "";
}

/// <summary>Every action that players can bind anew.</summary>
public sealed class InputActionDataList : StaticDataHolder<InputActionData[]>
{
    /// <summary>The others that must not share a control with this one.</summary>
    public InputAction[] FindRelated(InputAction action)
    {
        var tags = Value.Where(x => x.Action == action).SelectMany(static x => x.BindingGroups).ToHashSet();
        return [.. Value.Where(x => x.Action != action && tags.Overlaps(x.BindingGroups)).Select(static x => x.Action).OfType<InputAction>().Distinct()];
    }
}

/// <summary>Tells the views beneath it which action they are about.</summary>
public sealed class InputActionHolder : Component, IControlMapper, IControlName
{
    [Authored] InputActionData _action = null!;

    public InputActionData ActionData => _action;
    public InputActionReference ActionRef => _action.ActionRef;
    public string CompositePart => _action.CompositePart;
    public string CompositeName => _action.CompositeName;
}
