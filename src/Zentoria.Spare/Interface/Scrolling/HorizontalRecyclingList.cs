using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Scrolling;

/// <summary>
/// A list of many columns that makes only those one can see, and one more on either side. They stand in a ring: what leaves
/// on one side shows the next column on the other. Set <see cref="ItemCallback"/>, then <see cref="ColCount"/>.
/// </summary>
[Requires(typeof(ScrollView))]
public sealed class HorizontalRecyclingList : Component
{
    const int colsBeforeRight = 1;

    public delegate void ItemDelegate(HorizontalRecyclingListItem item, int columnIndex);

    [Authored] public Template ChildTemplate = null!;
    [Authored] public float ColumnPadding = 15;
    [Authored] public float PreAllocWidth = 0;

    HorizontalRecyclingListItem[] childItems = [];
    ScrollView? scrollRect;
    RectTransform? measured;
    int colCount;
    int childBufferStart;
    int sourceDataColStart;
    bool ignoreScrollChange;
    float previousBuildWidth;

    /// <summary>Fills an item for a column.</summary>
    public ItemDelegate? ItemCallback { get; set; }

    public ScrollView ScrollRect => scrollRect ??= Get<ScrollView>()!;

    public float HorizontalNormalPosition
    {
        get => ScrollRect.HorizontalNormalizedPosition;
        set => ScrollRect.HorizontalNormalizedPosition = value;
    }

    /// <summary>A new number of columns fills the list anew, from its start.</summary>
    public int ColCount
    {
        get => colCount;
        set
        {
            if (colCount == value) return;
            colCount = value;
            ignoreScrollChange = true;
            UpdateContentWidth();
            ignoreScrollChange = false;
            ReorganiseContent(clearContents: true);
        }
    }

    public void Clear() => ColCount = 0;

    /// <summary>Fills everything anew, from the start.</summary>
    public void Refresh() => ReorganiseContent(clearContents: true);

    /// <summary>Fills those of the columns that are at hand.</summary>
    public void Refresh(int colStart, int count)
    {
        for (var col = colStart; col < colStart + count; col++)
            if (IsInRing(col)) UpdateChild(ItemAt(col), col);
    }

    public void Refresh(HorizontalRecyclingListItem item)
    {
        for (var col = sourceDataColStart; IsInRing(col); col++)
        {
            if (ItemAt(col) != item) continue;
            UpdateChild(item, col);
            return;
        }
    }

    /// <summary>What shows a column now.</summary>
    public HorizontalRecyclingListItem? GetColItem(int col) => IsInRing(col) && col < colCount ? ItemAt(col) : null;

    /// <summary>Brings a column to the middle, as far as the ends allow.</summary>
    public void ScrollToRow(int row) => HorizontalNormalPosition = GetColumnScrollPosition(row);

    public float GetColumnScrollPosition(int col)
    {
        var hidden = ScrollRect.Content.Width - ViewportWidth();
        if (hidden <= 0) return 0;
        return Math.Clamp(((col + .5f) * ColWidth() - ViewportWidth() / 2) / hidden, 0, 1);
    }

    public float ColWidth() => ColumnPadding + Measured.Width;

    public float ViewportWidth() => ScrollRect.Viewport.Width;

    protected override void OnEnabled() => ScrollRect.Changed.Subscribe(this, static (_, list) => list.OnScrollChanged()).AddToEnabled(this);

    /// <summary>A copy that never wakes: its size is that of every item.</summary>
    RectTransform Measured => measured ??= ChildTemplate.Build().Rect();

    void OnScrollChanged()
    {
        if (!ignoreScrollChange && colCount > 0) ReorganiseContent(clearContents: false);
    }

    void UpdateContentWidth() => ScrollRect.Content.SetSize(Axis.Horizontal, Math.Max(0, ColWidth() * colCount - ColumnPadding));

    void ReorganiseContent(bool clearContents)
    {
        if (clearContents)
        {
            ignoreScrollChange = true;
            ScrollRect.StopMovement();
            HorizontalNormalPosition = 0;
            ignoreScrollChange = false;
        }
        var isRebuilt = CheckChildItems();
        var newStart = (int)(ScrolledWidth() / ColWidth()) - colsBeforeRight;
        var moved = newStart - sourceDataColStart;
        if (isRebuilt || clearContents || Math.Abs(moved) >= childItems.Length) FillAll(newStart);
        else Turn(moved);
    }

    void FillAll(int start)
    {
        childBufferStart = 0;
        sourceDataColStart = start;
        for (var i = 0; i < childItems.Length; i++) UpdateChild(childItems[i], start + i);
    }

    /// <summary>Turns the ring by some columns and fills only the items that came in.</summary>
    void Turn(int moved)
    {
        var (oldStart, size) = (sourceDataColStart, childItems.Length);
        childBufferStart = WrapChildIndex(childBufferStart + moved);
        sourceDataColStart += moved;
        for (var col = sourceDataColStart; col < sourceDataColStart + size; col++)
            if (col < oldStart || col >= oldStart + size) UpdateChild(ItemAt(col), col);
    }

    /// <summary>Makes the ring large enough for the viewport; it never shrinks.</summary>
    bool CheckChildItems()
    {
        var width = Math.Max(ViewportWidth(), PreAllocWidth);
        if (childItems.Length > 0 && width <= previousBuildWidth) return false;
        previousBuildWidth = width;
        var needed = (int)MathF.Round(width / ColWidth() + .5f, MidpointRounding.ToEven) + 2 * colsBeforeRight;
        var first = childItems.Length;
        if (needed > first) Array.Resize(ref childItems, needed);
        for (var i = first; i < childItems.Length; i++)
        {
            var made = SceneObject.Instantiate(ChildTemplate, ScrollRect.Content.Object);
            childItems[i] = made.Get<HorizontalRecyclingListItem>() ?? made.AddComponent<HorizontalRecyclingListItem>();
        }
        foreach (var item in childItems) item.Object.Active = false;
        return true;
    }

    void UpdateChild(HorizontalRecyclingListItem child, int colIdx)
    {
        if (colIdx < 0 || colIdx >= colCount)
        {
            child.Object.Active = false;
            return;
        }
        if (ItemCallback is null) return;
        var rect = child.RectTransform;
        rect.AnchorMin = rect.AnchorMin with { X = 0 };
        rect.AnchorMax = rect.AnchorMax with { X = 0 };
        rect.AnchoredPosition = rect.AnchoredPosition with { X = ColWidth() * colIdx + rect.Width * rect.Pivot.X };
        child.NotifyCurrentAssignment(this, colIdx);
        ItemCallback(child, colIdx);
        child.Object.Active = true;
    }

    bool IsInRing(int col) => col >= sourceDataColStart && col < sourceDataColStart + childItems.Length;

    HorizontalRecyclingListItem ItemAt(int col) => childItems[WrapChildIndex(col + childBufferStart - sourceDataColStart)];

    int WrapChildIndex(int idx)
    {
        var wrapped = idx % childItems.Length;
        return wrapped < 0 ? wrapped + childItems.Length : wrapped;
    }

    /// <summary>How much of the content lies to the left of the viewport.</summary>
    float ScrolledWidth()
    {
        var content = ScrollRect.Content;
        return ScrollRect.Viewport.Rect.Min.X - content.LocalPosition.X - content.Rect.Min.X;
    }
}
