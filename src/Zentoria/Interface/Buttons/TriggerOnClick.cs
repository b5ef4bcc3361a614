using Zentoria.Engine.Canvas.Events;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Buttons;

public sealed class TriggerOnClick : BaseTrigger, IPointerClickHandler
{
    public void OnPointerClick(PointerEvent e) => Trigger();
}
