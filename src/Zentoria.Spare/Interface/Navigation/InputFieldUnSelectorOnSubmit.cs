using Zentoria.Engine.Canvas.Controls;
using Zentoria.Input;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Navigation;

/// <summary>A confirmed text field gives the keys back to the game.</summary>
[Requires(typeof(InputField))]
public sealed class InputFieldUnSelectorOnSubmit : Component
{
    InputField inputField = null!;

    protected override void OnCreated()
    {
        inputField = Get<InputField>()!;
        if (Utils.IsMobilePlateform(true)) Destroy();
    }

    protected override void OnEnabled() =>
        inputField.Submitted.Subscribe(_ => Later.Frames(2, () => InputUtils.UnSelect(Object)).AddTo(this)).AddToEnabled(this);
}
