namespace Zentoria.Toolkit.Variables;

/// <summary>The variable is true while this component is enabled.</summary>
public sealed class ReactiveBooleanAccordingToEnableStatusSetter : Component
{
    [Authored] BoolReactiveVariable _boolReactiveVariable = null!;

    protected override void OnEnabled() => _boolReactiveVariable.SetValue(true);

    protected override void OnDisabled() => _boolReactiveVariable.SetValue(false);
}
