using Zentoria.Engine.Canvas.Events;

namespace Zentoria.Interface.Buttons;

/// <summary>Steps a number, from one end on to the other.</summary>
public sealed class IntIncrementWithLoopButton : BasicButton, IQuickClickHandler
{
    [Authored] bool _isMinus = false;
    [Authored] int _max = 0;
    [Authored] ReactiveIntDataContainer _data = null!;

    protected override void ClickAction()
    {
        var next = _data.Value + (_isMinus ? -1 : 1);
        _data.SetValue(next < 0 ? _max : next > _max ? 0 : next);
    }
}
