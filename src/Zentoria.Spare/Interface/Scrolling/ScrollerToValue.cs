using Zentoria.Engine.Canvas.Controls;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Scrolling;

public sealed class ScrollerToValue : TriggerableAction
{
    [Authored] ScrollView _scroll = null!;
    [Authored] float _value = 0;
    [Authored] bool _isHorizontal = false;
    [Authored] float _durationInSec = .2f;

    public override void Trigger(SceneObject? source) => _scroll.ScrollTo(!_isHorizontal, _value, _durationInSec);
}
