using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Controls;

/// <summary>Toggles of which at most one is on.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    [Authored] bool _allowSwitchOff;

    bool isSwitching;

    /// <summary>Whether the chosen one may be switched off, so that none is on.</summary>
    public bool AllowSwitchOff { get => _allowSwitchOff; set => _allowSwitchOff = value; }

    internal void Add(Toggle toggle)
    {
        if (!toggles.Contains(toggle)) toggles.Add(toggle);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    /// <summary>Whether this one must stay on.</summary>
    internal bool Keeps(Toggle toggle) => !_allowSwitchOff && !isSwitching && toggles.Contains(toggle);

    internal void SwitchOffOthers(Toggle chosen)
    {
        isSwitching = true;
        for (var i = 0; i < toggles.Count; i++)
            if (!ReferenceEquals(toggles[i], chosen)) toggles[i].IsOn = false;
        isSwitching = false;
    }
}
