using Zentoria.Interface.Widgets;

namespace Zentoria.Interface.Models;

/// <summary>Shows one picture of the model.</summary>
public abstract class BaseReactiveImageApplier<T> : BasicImage where T : class
{
    [Authored] bool _listenOnEnable = false;
    [Authored] bool _disableIfEmpty = false;

    protected abstract Sprite? GetSprite(T model);

    protected override void OnEnabled()
    {
        if (_listenOnEnable) this.ListenToModelWhileEnabled<T>(Show);
    }

    protected override void OnStart()
    {
        if (!_listenOnEnable) this.ListenToModelChanges<T>(Show);
    }

    void Show(T? model)
    {
        var sprite = model is null ? null : GetSprite(model);
        SetEnable(sprite is not null);
        SetSprite(sprite);
        if (_disableIfEmpty) Object.Active = sprite is not null;
    }
}

public sealed class ImageView : BaseReactiveImageApplier<IImage>
{
    protected override Sprite? GetSprite(IImage model) => model.Image;
}
