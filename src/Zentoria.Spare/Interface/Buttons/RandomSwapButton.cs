using Zentoria.Toolkit.Display;

namespace Zentoria.Interface.Buttons;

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
