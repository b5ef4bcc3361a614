using Zentoria.Engine.Canvas.Events;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Buttons;

public sealed class TriggerOnDoubleClick : BaseTrigger, IPointerClickHandler, IQuickClickHandler
{
    [Authored] float _doubleClickThreshold = .5f;

    double lastClickTime;

    public void OnPointerClick(PointerEvent e)
    {
        var now = App.Current.Time.Time;
        if (now - lastClickTime > _doubleClickThreshold)
        {
            lastClickTime = now;
            return;
        }
        lastClickTime = 0;
        Trigger();
    }
}
