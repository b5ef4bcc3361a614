using System.Numerics;
using R3;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Controls;

/// <summary>Chooses a number by dragging a knob.</summary>
public sealed class Slider : Selectable, IDragHandler
{
    readonly Subject<float> changed = new();

    [Authored] float _min;
    [Authored] float _max = 1;
    [Authored] float _value;
    [Authored] bool _wholeNumbers;
    [Authored] bool _vertical;
    [Authored] Image? _fill;
    [Authored] RectTransform? _knob;

    public Observable<float> Changed => changed;

    public float Min { get => _min; set => SetRange(value, _max); }
    public float Max { get => _max; set => SetRange(_min, value); }
    public bool WholeNumbers { get => _wholeNumbers; set => _wholeNumbers = value; }

    public float Value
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

    /// <summary>The value as a part of the way from the least to the greatest.</summary>
    public float Share
    {
        get => _max > _min ? (_value - _min) / (_max - _min) : 0;
        set => Value = _min + (_max - _min) * value;
    }

    public void SetWithoutNotify(float value)
    {
        _value = Fit(value);
        ShowValue();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        Follow(e);
    }

    void IDragHandler.OnDrag(PointerEvent e) => Follow(e);

    protected override void OnEnabled() => ShowValue();

    protected override void OnDestroyed() => changed.Dispose();

    void Follow(PointerEvent e)
    {
        if (e.Button != PointerButton.Left || !IsInteractable()) return;
        // The knob's parent is the way its middle can take.
        var way = _knob?.Parent ?? Rect;
        var share = (way.FromScreen(e.Position) - way.Rect.Min) / way.Size;
        Share = Math.Clamp(_vertical ? share.Y : share.X, 0, 1);
    }

    void SetRange(float min, float max)
    {
        (_min, _max) = (min, max);
        Value = _value;
        ShowValue();
    }

    float Fit(float value)
    {
        value = Math.Clamp(value, _min, Math.Max(_min, _max));
        return _wholeNumbers ? MathF.Round(value) : value;
    }

    void ShowValue()
    {
        if (_fill is not null) _fill.FillAmount = Share;
        if (_knob is null) return;
        _knob.AnchorMin = _knob.AnchorMax = _vertical ? new Vector2(.5f, Share) : new Vector2(Share, .5f);
    }
}
