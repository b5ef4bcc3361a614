/*
 * Keeps a list of texts and the index of the chosen one, and shows that text in the label. A click
 * or submit opens the list through Show, which activates it, fills the rows and then places the
 * panel, in this order, because the height depends on the rows. A row reports back through Choose,
 * which closes the list and sets Value. Only the Value setter tells Changed, and only when the
 * index really differs; SetOptions and SetWithoutNotify stay quiet.
 */
using System.Numerics;
using R3;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Canvas.Layout;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Controls;

/// <summary>Shows one of several texts and lets the player choose another from a list that opens below or above.</summary>
public sealed class DropDown : Selectable, IPointerClickHandler, ISubmitHandler, ICancelHandler
{
    const float gap = 4;

    readonly Subject<int> changed = new();
    readonly List<DropDownRow> rows = [];

    [Authored] List<string> _options = [];
    [Authored] int _value;
    [Authored] Text _label = null!;
    [Authored] UICanvas _list = null!;
    [Authored] RectTransform _panel = null!;
    [Authored] ScrollView _scroll = null!;
    [Authored] Template _row = null!;
    [Authored] float _maxHeight = 480;

    public Observable<int> Changed => changed;

    public IReadOnlyList<string> Options => _options;

    public bool IsExpanded => _list.Object.Active;

    /// <summary>Stands there while none of the texts is chosen.</summary>
    public string TextWithoutValue
    {
        get;
        set
        {
            field = value;
            ShowValue();
        }
    } = "";

    /// <summary>The index of the shown text; -1 shows none.</summary>
    public int Value
    {
        get => _value;
        set
        {
            value = Fit(value);
            if (value == _value) return;
            SetWithoutNotify(value);
            changed.OnNext(value);
        }
    }

    public void SetWithoutNotify(int value)
    {
        _value = Fit(value);
        ShowValue();
    }

    /// <summary>The index stays unless the new texts are too few for it.</summary>
    public void SetOptions(IEnumerable<string> options)
    {
        _options = [.. options];
        Hide();
        SetWithoutNotify(_value);
    }

    /// <summary>Opens the list.</summary>
    public void Show()
    {
        if (IsExpanded || _options.Count == 0) return;
        _list.Object.Active = true;
        FillRows();
        Place();
        // The first text scrolls to 1, the last to 0: of five texts, index 1 gives 1 - 1/4 = .75.
        // The lower bound of 1 avoids dividing by zero when there is a single text.
        if (_value >= 0) _scroll.VerticalNormalizedPosition = 1 - _value / Math.Max(1f, _options.Count - 1);
    }

    public void Hide() => _list.Object.Active = false;

    void IPointerClickHandler.OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left) ((ISubmitHandler)this).OnSubmit();
    }

    void ISubmitHandler.OnSubmit()
    {
        if (!IsInteractable()) return;
        if (IsExpanded) Hide();
        else Show();
    }

    void ICancelHandler.OnCancel() => Hide();

    protected override void OnCreated() => SetWithoutNotify(_value);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Hide();
    }

    protected override void OnDestroyed() => changed.Dispose();

    internal void Choose(int index)
    {
        // Closed before the value changes, so listeners already find the list shut.
        Hide();
        Value = index;
    }

    /// <summary>
    /// With three texts, 9 becomes 2 and -5 becomes -1; with none, only -1 is left.
    /// </summary>
    int Fit(int value) => Math.Clamp(value, -1, _options.Count - 1);

    void ShowValue() => _label.Value = _value >= 0 ? _options[_value] : TextWithoutValue;

    void FillRows()
    {
        while (rows.Count < _options.Count) rows.Add(SceneObject.Instantiate(_row, _scroll.Content.Object).Get<DropDownRow>()!);
        for (var i = 0; i < rows.Count; i++)
        {
            // Surplus rows are switched off and kept for a longer list later.
            rows[i].Object.Active = i < _options.Count;
            if (i < _options.Count) rows[i].Show(this, i, _options[i], i == _value);
        }
    }

    /// <summary>Below the head, or above it when the screen ends there.</summary>
    void Place()
    {
        // The new rows have no valid sizes until the layout has run, and the height below is read
        // from them.
        CanvasLayout.UpdateNow();
        // What the panel takes up around the viewport, added so that the rows fit without
        // scrolling while the maximum allows it.
        var border = _panel.Size - _scroll.Viewport.Size;
        var height = Math.Min(_maxHeight, _scroll.Content.Height + border.Y);
        _panel.SetSize(Axis.Vertical, height);
        // The space under the head in canvas units. With its lower edge 300 pixels up and a scale
        // of 1.5 there are 200; a list of 240 needs 244 with the gap, so it opens above.
        var room = Rect.ToScreen(Rect.Rect.Min).Y / Rect.FindCanvas()!.ScaleFactor;
        var isBelow = room >= height + gap;
        _panel.AnchorMin = new Vector2(0, isBelow ? 0 : 1);
        _panel.AnchorMax = new Vector2(1, isBelow ? 0 : 1);
        // The panel's near edge is its pivot, so it grows away from the head.
        _panel.Pivot = new Vector2(.5f, isBelow ? 1 : 0);
        _panel.AnchoredPosition = new Vector2(0, isBelow ? -gap : gap);
    }
}
