using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Texts;

/// <summary>On Android the system's keyboard stays away when a field is activated in the moment of the touch.</summary>
[Requires(typeof(InputField))]
public sealed class InputFieldActivatorAndroidFixOnInteraction : Component, IPointerClickHandler
{
    const float delaySec = .3f;

    protected override void OnCreated()
    {
        if (!Utils.IsAndroid(true)) Destroy();
    }

    void IPointerClickHandler.OnPointerClick(PointerEvent e) => Later.Seconds(delaySec, ForceActivate).AddTo(this);

    public void ForceActivate() => Get<InputField>()!.Activate();
}
