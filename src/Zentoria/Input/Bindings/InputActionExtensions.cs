using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input.Schemes;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Input.Bindings;

/// <summary>What an action is bound to, and how players call it.</summary>
public static class InputActionExtensions
{
    const int directions = 4;
    const string separator = " | ";

    public static bool HasKey(this InputAction? action, Key key) => action.HasKey(x => x.Key == key);

    /// <summary>One of its keys also types a character.</summary>
    public static bool HasInputCharKey(this InputAction? action) =>
        action.HasKey(static x => IsCharKey(x.Key));

    /// <summary>It was pressed by a key that also types a character.</summary>
    public static bool WasTypedThisFrame(this InputAction? action) => action.HasKey(static x => x.WasPressedThisFrame && IsCharKey(x.Key));

    /// <summary>Whatever devices are in use now.</summary>
    public static bool IsBoundTo(this InputAction action, InputControl control) => action.Bindings.Any(x => ControlPath.Matches(x.EffectivePath, control));

    /// <summary>The first binding of a control scheme, or of one part of a composite; -1 for none.</summary>
    public static int GetBindingIndex(this InputAction action, string bindingGroup, string compositePart, string compositeName)
    {
        if (compositePart == "") return action.FindBinding(bindingGroup);
        var composite = "";
        for (var i = 0; i < action.Bindings.Count; i++)
        {
            var binding = action.Bindings[i];
            if (binding.IsComposite) composite = binding.Name;
            var isPart = binding.IsPartOfComposite && IsSame(binding.Name, compositePart) && (compositeName == "" || IsSame(composite, compositeName));
            if (isPart && binding.Groups.Contains(bindingGroup)) return i;
        }
        return -1;
    }

    /// <summary>Where the control lies on its device, for example <c>dpad/up</c>; empty for none.</summary>
    public static string GetBindingPathFromGroup(this InputAction action, string bindingGroup, string compositePart, string compositeName,
        out string deviceName)
    {
        deviceName = "";
        var index = action.GetBindingIndex(bindingGroup, compositePart, compositeName);
        if (index < 0) return "";
        action.GetDisplayString(index, out deviceName, out var path);
        return path;
    }

    /// <summary>The same for the devices in use.</summary>
    public static string GetCurrentBindingPath(this InputAction action, out string deviceName, PlayerInput? playerInput, string compositePart = "",
        string compositeName = "") =>
        action.GetBindingPathFromGroup(Utils.IsSteamDeck ? ControlSchemes.Gamepad : playerInput.GetEffectiveControlScheme(), compositePart,
            compositeName, out deviceName);

    /// <summary>The names of the controls, several with " | " between them; empty for none.</summary>
    public static string GetBindingFromGroupDisplayString(this InputAction action, string bindingGroup, string compositePart, string compositeName,
        bool showOnlyFirst)
    {
        var text = action.GetText(bindingGroup, compositePart, compositeName);
        if (text == "" && compositePart == "" && action is { Type: ActionType.Value, ExpectedControlType: "Vector2" })
            text = action.GetDirectionsText(bindingGroup);
        return showOnlyFirst ? text.Split('|')[0].Trim() : text;
    }

    /// <summary>The names of the controls of the devices in use; a touch screen has none.</summary>
    public static string GetCurrentBindingDisplayString(this InputAction action, PlayerInput? playerInput, string compositePart, string compositeName,
        bool showOnlyFirst)
    {
        var scheme = playerInput.GetEffectiveControlScheme();
        if (scheme == ControlSchemes.Touch) return "";
        // On the title nothing was pressed yet; the hints that are asked for there are those of the keys.
        if (scheme == "") scheme = ControlSchemes.KeyboardMouse;
        var text = action.GetBindingFromGroupDisplayString(scheme, compositePart, compositeName, showOnlyFirst: true);
        if (text != "" || !action.Bindings.Any(static x => x.Groups == "")) return text;
        return action.GetBindingFromGroupDisplayString("", "", "", showOnlyFirst);
    }

    static bool IsCharKey(Key key) => key is Key.Space or (>= Key.Quote and <= Key.Z) or (>= Key.Numpad0 and <= Key.Numpad9);

    static bool HasKey(this InputAction? action, Func<KeyControl, bool> isWanted)
    {
        if (action is null) return false;
        foreach (var control in action.Controls)
            if (control is KeyControl key && isWanted(key)) return true;
        return false;
    }

    static string GetText(this InputAction action, string bindingGroup, string compositePart, string compositeName)
    {
        if (compositePart == "") return action.GetDisplayString(bindingGroup);
        var index = action.GetBindingIndex(bindingGroup, compositePart, compositeName);
        return index < 0 ? "" : action.GetDisplayString(index);
    }

    /// <summary>All parts of all composites of the scheme, one composite after the other.</summary>
    static string GetDirectionsText(this InputAction action, string bindingGroup)
    {
        var names = new List<string>();
        for (var i = 0; i < action.Bindings.Count; i++)
            if (action.Bindings[i] is { IsPartOfComposite: true } part && (bindingGroup == "" || part.BelongsTo(bindingGroup)))
                names.Add(action.GetDisplayString(i));
        return string.Join(separator, names.Chunk(directions).Select(static x => string.Join(' ', x)));
    }

    static bool IsSame(string a, string b) => string.Equals(a, b, StringComparison.OrdinalIgnoreCase);
}
