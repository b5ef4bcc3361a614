namespace Zentoria.Engine.Input.Actions;

/// <summary>How bindings read to players.</summary>
public static class BindingDisplay
{
    /// <summary>The text of one binding: what stands on the key or button; a composite names its parts.</summary>
    public static string GetDisplayString(this InputAction action, int binding)
    {
        var bindings = action.Bindings;
        if (!bindings[binding].IsComposite) return TextOf(bindings[binding].EffectivePath);
        return string.Join('/',
            bindings.Skip(binding + 1).TakeWhile(static part => part.IsPartOfComposite).Select(static part => TextOf(part.EffectivePath))
                .Where(static text => text != ""));
    }

    /// <summary>The texts of all bindings of a control scheme, with " | " between them; composites' parts are left out.</summary>
    public static string GetDisplayString(this InputAction action, string group)
    {
        var texts = new List<string>();
        for (var i = 0; i < action.Bindings.Count; i++)
        {
            var binding = action.Bindings[i];
            if (binding.IsPartOfComposite || (group != "" && !binding.BelongsTo(group))) continue;
            if (action.GetDisplayString(i) is not "" and var text) texts.Add(text);
        }
        return string.Join(" | ", texts);
    }

    /// <summary>The text of one binding, with the kind of device and the control's path on it.</summary>
    public static string GetDisplayString(this InputAction action, int binding, out string deviceLayout, out string controlPath)
    {
        var path = action.Bindings[binding].EffectivePath;
        deviceLayout = ControlPath.Layout(path);
        controlPath = ControlPath.InDevice(path);
        return action.GetDisplayString(binding);
    }

    /// <summary>A control at hand knows what is printed on it; without one the path has to do.</summary>
    static string TextOf(string path)
    {
        foreach (var device in InputSystem.Instance.Devices)
        foreach (var control in device.Controls)
            if (ControlPath.Matches(path, control)) return control.DisplayName;
        return ControlPath.ToText(path);
    }
}
