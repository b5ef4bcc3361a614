namespace Zentoria.Interface.Models;

public sealed class ImageOpacityView : BaseReactiveAlphaApplier<IImageOpacity>
{
    protected override float GetAlpha(IImageOpacity model) => model.ImageOpacity;
}
