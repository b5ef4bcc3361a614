using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Scrolling;

/// <summary>One column of a <see cref="HorizontalRecyclingList"/>; it shows other data as the list is scrolled.</summary>
public sealed class HorizontalRecyclingListItem : Component
{
    public HorizontalRecyclingList? ParentList { get; private set; }

    public int CurrentCol { get; private set; } = -1;

    public RectTransform RectTransform => Object.Rect();

    public void NotifyCurrentAssignment(HorizontalRecyclingList list, int col) => (ParentList, CurrentCol) = (list, col);
}
