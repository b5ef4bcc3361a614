namespace Zentoria.Engine.Canvas.Controls;

/// <summary>Shows nothing and catches presses: the ground of a list, the darkness behind a popup.</summary>
public sealed class PressArea : Graphic
{
    protected internal override void Paint(Painter painter) { }

    protected internal override int Picture => 0;
}
