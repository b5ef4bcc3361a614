using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Looks;

namespace Zentoria.Interface.ColourPicker;

/// <summary>Marks the chosen place on the square above it.</summary>
[Requires(typeof(Image))]
public sealed class SaturationAndValueSelectionIndicatorView : Component
{
    const float darkestForBlack = .3f;

    RectTransform parentRect = null!;
    bool isFollowing;

    protected override void OnStart() => parentRect = Object.Parent!.Rect();

    /// <summary>Begins to follow the colour after the first layout, as the square has no size before.</summary>
    protected override void OnFrame()
    {
        if (isFollowing || parentRect.Width <= 0) return;
        isFollowing = true;
        var data = GetInParents<HSVColorPickerDataContainer>()!;
        data.S.CombineLatest(data.V, static (s, v) => (s, v)).Subscribe(x => Show(x.s, x.v)).AddTo(this);
    }

    void Show(float saturation, float value)
    {
        Get<Image>()!.Color = value < darkestForBlack ? SKColors.White : SKColors.Black;
        Object.Rect().AnchoredPosition = parentRect.Size * new Vector2(saturation - .5f, value - .5f);
    }
}

/// <summary>Shows which colours a control would give. Each image has a gradient of its own.</summary>
[Requires(typeof(Image))]
public abstract class ColorPickerGradient : Component
{
    protected Material Gradient { get; private set; } = null!;

    protected abstract Material CreateGradient();

    protected abstract void ListenToColorChanges(HSVColorPickerDataContainer data);

    protected override void OnCreated()
    {
        Get<Image>()!.Material = Gradient = CreateGradient();
        ListenToColorChanges(GetInParents<HSVColorPickerDataContainer>()!);
    }

    protected static SKColor ColorOf(float h, float s, float v) => (SKColor)HSVColorPickerDataContainer.ToColor(h, s, v);
}

public sealed class SaturationAndValueGradientColorView : ColorPickerGradient
{
    protected override Material CreateGradient() => Material.Create(MaterialKind.FourCorners,
        new("_ColorA", SKColors.White), new("_ColorB", SKColors.White), new("_ColorC", SKColors.Black), new("_ColorD", SKColors.Black));

    protected override void ListenToColorChanges(HSVColorPickerDataContainer data) =>
        data.H.Subscribe(h => Gradient.SetColor("_ColorB", ColorOf(h, 1, 1))).AddTo(this);
}

public sealed class SaturationGradientColorView : ColorPickerGradient
{
    protected override Material CreateGradient() =>
        Material.Create(MaterialKind.HorizontalGradient, new("_Color1", SKColors.White), new("_Color2", SKColors.White));

    protected override void ListenToColorChanges(HSVColorPickerDataContainer data) => data.H.CombineLatest(data.V, static (h, v) => (h, v)).Subscribe(x =>
    {
        Gradient.SetColor("_Color1", ColorOf(x.h, 0, x.v));
        Gradient.SetColor("_Color2", ColorOf(x.h, 1, x.v));
    }).AddTo(this);
}

public sealed class ValueGradientColorView : ColorPickerGradient
{
    protected override Material CreateGradient() =>
        Material.Create(MaterialKind.HorizontalGradient, new("_Color2", SKColors.Black), new("_Color1", SKColors.White));

    protected override void ListenToColorChanges(HSVColorPickerDataContainer data) =>
        data.H.CombineLatest(data.S, static (h, s) => ColorOf(h, s, 1)).Subscribe(color => Gradient.SetColor("_Color1", color)).AddTo(this);
}
