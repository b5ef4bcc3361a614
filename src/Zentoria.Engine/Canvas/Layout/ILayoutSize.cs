namespace Zentoria.Engine.Canvas.Layout;

/// <summary>Something that knows how large it would like to be, in units.</summary>
interface ILayoutSize
{
    float PreferredWidth { get; }

    /// <summary>At the width that the rectangle has now.</summary>
    float PreferredHeight { get; }
}
