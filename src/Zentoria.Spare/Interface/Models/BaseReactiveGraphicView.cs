using SkiaSharp;

namespace Zentoria.Interface.Models;

public sealed class ImageOpacityView : BaseReactiveAlphaApplier<IImageOpacity>
{
    protected override float GetAlpha(IImageOpacity model) => model.ImageOpacity;
}

public sealed class BackgroundColorView : BaseReactiveColorApplierView<IBackgroundColor>
{
    protected override SKColor GetColor(IBackgroundColor model) => model.BackgroundColor;
}
