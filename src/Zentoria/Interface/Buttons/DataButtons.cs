using Zentoria.Toolkit.Display;

namespace Zentoria.Interface.Buttons;

public sealed class BoolDataSetterButton : BasicButton
{
    [Authored] bool _value = false;

    ReactiveBoolDataContainer data = null!;

    protected override void OnCreated() => data = GetInParents<ReactiveBoolDataContainer>()!;

    protected override void ClickAction() => data.SetValue(_value);
}

/// <summary>Steps a number, from one end on to the other.</summary>
public sealed class IntIncrementWithLoopButton : BasicButton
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

/// <summary>Shuffles the children of the randomizer above.</summary>
public sealed class RandomSwapButton : BasicButton
{
    [Authored] bool _exceptSelf = true;
    [Authored] bool _disable = false;

    protected override void ClickAction()
    {
        if (_disable) return;
        var randomizer = GetInParents<ChildrenOrderRandomizer>()!;
        if (_exceptSelf) randomizer.RandomizeExcept(Object);
        else randomizer.Randomize();
    }
}
