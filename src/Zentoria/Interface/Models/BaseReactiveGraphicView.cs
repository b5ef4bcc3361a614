using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Looks;

namespace Zentoria.Interface.Models;

/// <summary>Gives something beside it one value of the model, or a neutral one without a model.</summary>
public abstract class BaseReactiveApplier<T> : Component where T : class
{
    [Authored] bool _listenOnEnable = false;

    protected abstract void Show(T? model);

    protected override void OnEnabled()
    {
        if (_listenOnEnable) this.ListenToModelWhileEnabled<T>(Show);
    }

    protected override void OnStart()
    {
        if (!_listenOnEnable) this.ListenToModelChanges<T>(Show);
    }
}

[Requires(typeof(CanvasGroup))]
public abstract class BaseReactiveAlphaApplier<T> : BaseReactiveApplier<T> where T : class
{
    protected abstract float GetAlpha(T model);

    public void SetAlpha(float alpha) => Get<CanvasGroup>()!.Alpha = alpha;

    protected override void Show(T? model) => SetAlpha(model is null ? 1 : GetAlpha(model));
}

[Requires(typeof(Graphic))]
public abstract class BaseReactiveColorApplierView<T> : BaseReactiveApplier<T> where T : class
{
    protected abstract SKColor GetColor(T model);

    public void SetColor(SKColor color) => Get<Graphic>()!.Color = color;

    protected override void Show(T? model) => SetColor(model is null ? SKColors.White : GetColor(model));
}

[Requires(typeof(Graphic))]
public abstract class BaseReactiveMaterialApplier<T> : BaseReactiveApplier<T> where T : class
{
    protected abstract Material? GetMaterial(T model);

    public void SetMaterial(Material? material) => Get<Graphic>()!.Material = material;

    protected override void Show(T? model) => SetMaterial(model is null ? null : GetMaterial(model));
}

public sealed class OpacityView : BaseReactiveAlphaApplier<IOpacity>
{
    protected override float GetAlpha(IOpacity model) => model.Opacity;
}

public sealed class TextColorView : BaseReactiveColorApplierView<ITextColor>
{
    protected override SKColor GetColor(ITextColor model) => model.TextColor;
}

public sealed class UnderlineColorView : BaseReactiveColorApplierView<IUnderlineColor>
{
    protected override SKColor GetColor(IUnderlineColor model) => model.UnderlineColor;
}

public sealed class BackgroundMaterialView : BaseReactiveMaterialApplier<IBackgroundMaterial>
{
    protected override Material? GetMaterial(IBackgroundMaterial model) => model.BackgroundMaterial;
}

[Requires(typeof(Image))]
public sealed class RaycastPaddingView : BaseReactiveApplier<IRaycastPadding>
{
    protected override void Show(IRaycastPadding? model) => Get<Image>()!.PressPadding = model?.RaycastPadding ?? Vector4.Zero;
}
