using Zentoria.Toolkit.Texts;

namespace Zentoria.Input.Bindings;

/// <summary>The devices of one control scheme, for which actions are bound.</summary>
public sealed class BindingGroupData : DataAsset
{
    [Authored] string _bindingGroup = "";
    [Authored] GameText _label = new();
    [Authored] string _matchPath = "";
    [Authored] Sprite? _picture = null;

    public string BindingGroup => _bindingGroup;
    public string Label => _label;
    public Sprite? Picture => _picture;

    /// <summary>Only controls that match it can be bound.</summary>
    public string MatchPath => _matchPath;
}

/// <summary>Tells the views beneath it which devices they are about.</summary>
public sealed class BindingGroupDataContainer : Component
{
    [Authored] BindingGroupData _bindingGroup = null!;

    public BindingGroupData GetBindingGroup => _bindingGroup;
}
