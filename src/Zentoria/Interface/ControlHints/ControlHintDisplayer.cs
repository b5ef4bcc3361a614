using Zentoria.Input;
using Zentoria.Input.Schemes;

namespace Zentoria.Interface.ControlHints;

/// <summary>Shows hints to those who play with a gamepad, and to those at a keyboard who want them.</summary>
public sealed class ControlHintDisplayer : Component
{
    const float refreshDelaySec = 2;

    [Authored] SceneObject _content = null!;
    [Authored] string _gamepadScheme = ControlSchemes.Gamepad;
    [Authored] PlayerInputVariable _playerInput = null!;
    [Authored] bool _refreshRegularly = false;
    [Authored] bool _onlyForGamepads = false;

    double lastRefresh;

    protected override void OnEnabled()
    {
        if (!_refreshRegularly) InputOptions.Instance.DisplayKeyboardHints.Property.Changes.Subscribe(_ => RefreshView()).AddToEnabled(this);
        RefreshView();
    }

    protected override void OnFrame()
    {
        if (_refreshRegularly && App.Current.Time.Time > lastRefresh + refreshDelaySec) RefreshView();
    }

    public void RefreshView()
    {
        lastRefresh = App.Current.Time.Time;
        Show(IsWanted());
    }

    public void Show(bool show) => _content.Active = show;

    bool IsWanted() => (_playerInput.Value != null && _playerInput.Value.GetEffectiveControlScheme() == _gamepadScheme)
        || (!_onlyForGamepads && InputOptions.Instance.DisplayKeyboardHints.Value && InputUtils.IsKeyboardEnabled());
}
