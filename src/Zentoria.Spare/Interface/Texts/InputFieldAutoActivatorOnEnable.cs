using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Interface.Texts;

/// <summary>A field shown is ready to type in.</summary>
[Requires(typeof(InputField))]
public sealed class InputFieldAutoActivatorOnEnable : Component
{
    const float delaySec = .2f;

    InputField inputField = null!;

    protected override void OnCreated() => inputField = Get<InputField>()!;

    protected override void OnEnabled() => Later.Seconds(delaySec, inputField.Activate).AddToEnabled(this);

    protected override void OnDisabled() => inputField.Deactivate();
}
