using System.Numerics;
using R3;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Core;
using Zentoria.Engine.Reactive;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Controls;

/// <summary>
/// A list of any length beside a <see cref="ScrollView"/> that makes only the rows one can see and uses them again while
/// it is scrolled. Set <see cref="ItemCallback"/>, then <see cref="RowCount"/>.
/// </summary>
[Requires(typeof(ScrollView))]
public sealed class RecyclingList : Component
{
    readonly List<RecyclingListItem> items = [];

    [Authored] Template? _item;
    [Authored] float _spacing = 8;
    [Authored] int _columns = 1;
    /// <summary>Rows of long texts need more room for large letters.</summary>
    [Authored] bool _growsWithText;

    ScrollView? view;
    Vector2 authoredSize, itemSize;
    int columns = 1;
    int rowCount;
    int first;

    /// <summary>Fills a row for an index.</summary>
    public Action<RecyclingListItem, int>? ItemCallback { get; set; }

    public ScrollView ScrollView => view ??= Get<ScrollView>()!;

    /// <summary>How many rows there are; setting it fills all visible ones anew and goes to the start.</summary>
    public int RowCount
    {
        get => rowCount;
        set
        {
            rowCount = value;
            Refresh();
            ScrollView.StopMovement();
            ScrollView.VerticalNormalizedPosition = 1;
            Follow();
        }
    }

    /// <summary>Rows side by side: more than one makes a grid that fills line after line. Authored as 0 there are as many as have room.</summary>
    public int Columns => columns;

    public void Clear() => RowCount = 0;

    /// <summary>Keeps a row for each element of a list that changes as a whole.</summary>
    public IDisposable Follow<T>(Observable<T[]> elements, Action<RecyclingListItem, T> fill) => elements.Subscribe(x =>
    {
        ItemCallback = (row, index) => fill(row, x[index]);
        RowCount = x.Length;
    });

    /// <summary>Keeps a row for each element of a list that changes one by one. What is added comes into sight; without what is removed it stays in place.</summary>
    public IDisposable Follow<T>(ObservableList<T> elements, Action<RecyclingListItem, T> fill)
    {
        ItemCallback = (row, index) => fill(row, elements[index]);
        RowCount = elements.Count;
        return elements.CountValue.Changes.Subscribe(count =>
        {
            var isLonger = count > rowCount;
            rowCount = count;
            Refresh();
            if (isLonger) ScrollToRow(count - 1);
        });
    }

    /// <summary>Fills every visible row anew and stays where it is.</summary>
    public void Refresh()
    {
        if (items.Count == 0) Add();
        itemSize = authoredSize with { Y = authoredSize.Y * (_growsWithText ? Math.Max(TextLooks.Instance.Scale, 1) : 1) };
        columns = FittingColumns();
        while (items.Count < Needed()) Add();
        var content = ScrollView.Content;
        var lines = (rowCount + Columns - 1) / Columns;
        content.SetSize(Axis.Vertical, Math.Max(0, lines * LineHeight - _spacing));
        first = FirstVisible();
        for (var i = 0; i < items.Count; i++) Fill(ItemFor(first + i), first + i);
    }

    /// <summary>Fills those of the rows that are visible.</summary>
    public void Refresh(int start, int count)
    {
        for (var row = start; row < start + count; row++)
            if (GetItem(row) is { } item) Fill(item, row);
    }

    /// <summary>Brings the row to the middle, as far as the ends allow.</summary>
    public void ScrollToRow(int row)
    {
        var room = ScrollView.Viewport.Height;
        var hidden = ScrollView.Content.Height - room;
        if (hidden <= 0) return;
        var above = (row / Columns + .5f) * LineHeight - _spacing / 2 - room / 2;
        ScrollView.StopMovement();
        ScrollView.VerticalNormalizedPosition = 1 - Math.Clamp(above / hidden, 0, 1);
        Follow();
    }

    /// <summary>What shows a row now; none when it is out of sight.</summary>
    public RecyclingListItem? GetItem(int row) =>
        row >= first && row < first + items.Count && row < rowCount ? ItemFor(row) : null;

    protected override void OnEnabled() => ScrollView.Changed.Subscribe(this, static (_, list) => list.Follow()).AddToEnabled(this);

    /// <summary>A window of another shape has room for more of them, or for fewer.</summary>
    protected override void OnLateFrame()
    {
        if (items.Count > 0 && (FittingColumns() != columns || Needed() > items.Count)) Refresh();
    }

    float LineHeight => itemSize.Y + _spacing;

    /// <summary>Rows take turns: each item shows every n-th row.</summary>
    RecyclingListItem ItemFor(int row) => items[row % items.Count];

    int FirstVisible()
    {
        var above = (1 - ScrollView.VerticalNormalizedPosition) * Math.Max(0, ScrollView.Content.Height - ScrollView.Viewport.Height);
        return Math.Max(0, (int)(above / LineHeight) - 1) * Columns;
    }

    /// <summary>Hands rows that left on one side to those that came in on the other.</summary>
    void Follow()
    {
        if (items.Count == 0) return;
        var next = FirstVisible();
        var old = first;
        first = next;
        for (var row = next; row < next + items.Count; row++)
            if (row < old || row >= old + items.Count) Fill(ItemFor(row), row);
    }

    /// <summary>Visible lines, one half hidden and one on either side.</summary>
    int Needed() => Math.Min(rowCount, ((int)MathF.Ceiling(ScrollView.Viewport.Height / LineHeight) + 3) * Columns);

    int FittingColumns() => _columns > 0 ? _columns : Math.Max(1, (int)((ScrollView.Content.Width + _spacing) / (itemSize.X + _spacing)));

    void Add()
    {
        if (_item is null) throw new InvalidOperationException($"{Object.HierarchyName} does not know what its rows look like. Set item to a template.");
        var made = SceneObject.Instantiate(_item, ScrollView.Content.Object);
        made.Active = false;
        if (items.Count == 0) authoredSize = made.Rect().Size;
        items.Add(made.Get<RecyclingListItem>() ?? made.AddComponent<RecyclingListItem>());
    }

    void Fill(RecyclingListItem item, int row)
    {
        if (row >= rowCount)
        {
            item.Object.Active = false;
            return;
        }
        Place(item.Object.Rect(), row);
        item.Assign(this, row);
        ItemCallback?.Invoke(item, row);
        item.Object.Active = true;
    }

    /// <summary>A single column and as many as fit share the whole width; cells of a grid with a number keep their own.</summary>
    void Place(RectTransform rect, int row)
    {
        var column = row % columns;
        var isShared = columns == 1 || _columns == 0;
        var (left, width) = isShared ? (column * _spacing / columns, _spacing / columns - _spacing) : (column * (itemSize.X + _spacing), itemSize.X);
        rect.AnchorMin = new Vector2(isShared ? (float)column / columns : 0, 1);
        rect.AnchorMax = new Vector2(isShared ? (column + 1f) / columns : 0, 1);
        rect.SizeDelta = new Vector2(width, itemSize.Y);
        rect.AnchoredPosition = new Vector2(left + width * rect.Pivot.X, -(row / columns) * LineHeight - itemSize.Y * (1 - rect.Pivot.Y));
    }
}
