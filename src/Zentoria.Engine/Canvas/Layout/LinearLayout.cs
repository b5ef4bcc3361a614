using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Layout;

/// <summary>Children one after the other.</summary>
public abstract class LinearLayout : LayoutGroup
{
    [Authored] bool _stretch;
    [Authored] bool _expand;

    /// <summary>Children take the whole width of a column, the whole height of a row.</summary>
    public bool Stretch { get => _stretch; set => Set(ref _stretch, value); }

    /// <summary>Children share what room is left along the line, also those that do not ask for it.</summary>
    public bool Expand { get => _expand; set => Set(ref _expand, value); }

    private protected abstract Axis Main { get; }

    internal override float ContentSize(Axis axis)
    {
        CollectMembers();
        var length = axis == Main ? Gap(axis) * Math.Max(0, Members.Count - 1) : 0;
        foreach (var child in Members)
            length = axis == Main ? length + Wish(child, axis) : Math.Max(length, Wish(child, axis));
        return length + PaddingOf(axis);
    }

    internal override void Arrange(Axis axis)
    {
        CollectMembers();
        if (axis == Main) ArrangeAlong(axis);
        else ArrangeAcross(axis);
    }

    void ArrangeAlong(Axis axis)
    {
        var length = Gap(axis) * Math.Max(0, Members.Count - 1);
        var shares = 0f;
        foreach (var child in Members)
        {
            length += Wish(child, axis);
            shares += Flexible(child, axis);
        }
        var rest = Math.Max(0, Inner(axis) - length);
        var at = Start(axis, shares > 0 ? length + rest : length);
        foreach (var child in Members)
        {
            var size = Wish(child, axis) + (shares > 0 ? rest * Flexible(child, axis) / shares : 0);
            Put(child, axis, at, size);
            at += size + Gap(axis);
        }
    }

    void ArrangeAcross(Axis axis)
    {
        foreach (var child in Members)
        {
            var size = _stretch ? Inner(axis) : CanvasLayout.Measure(child, axis);
            Put(child, axis, Start(axis, size), size);
        }
    }

    float Flexible(RectTransform child, Axis axis) => child.Element?.Flexible(axis) is { } told and > 0 ? told : _expand ? 1 : 0;

    /// <summary>What this group has stretched before says nothing about the child's own size.</summary>
    float Wish(RectTransform child, Axis axis)
    {
        var isStretched = axis == Main ? Flexible(child, axis) > 0 : _stretch;
        if (isStretched && child.Fitter?.Fits(axis) != true && child.Element is not { } element) return 0;
        if (isStretched && child.Fitter?.Fits(axis) != true) return Math.Max(child.Element!.Min(axis), child.Element.Preferred(axis));
        return CanvasLayout.Measure(child, axis);
    }
}

/// <summary>Children side by side.</summary>
public sealed class RowLayout : LinearLayout
{
    private protected override Axis Main => Axis.Horizontal;
}

/// <summary>Children below each other.</summary>
public sealed class ColumnLayout : LinearLayout
{
    private protected override Axis Main => Axis.Vertical;
}
