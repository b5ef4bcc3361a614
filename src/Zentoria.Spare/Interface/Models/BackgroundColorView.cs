using SkiaSharp;

namespace Zentoria.Interface.Models;

public sealed class BackgroundColorView : BaseReactiveColorApplierView<IBackgroundColor>
{
    protected override SKColor GetColor(IBackgroundColor model) => model.BackgroundColor;
}
