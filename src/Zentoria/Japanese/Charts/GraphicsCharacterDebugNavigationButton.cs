using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Buttons;

namespace Zentoria.Japanese.Charts;

/// <summary>Steps through a drop-down, from one end on to the other.</summary>
public sealed class GraphicsCharacterDebugNavigationButton : BasicButton
{
    [Authored] DropDown _dropdown = null!;
    [Authored] bool _isNext;

    protected override void ClickAction()
    {
        var count = _dropdown.Options.Count;
        if (count > 0) _dropdown.Value = (_dropdown.Value + (_isNext ? 1 : -1) + count) % count;
    }
}
