using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;

namespace Zentoria.Game.Places;

public sealed class TipText : BasicText
{
    readonly SerialDisposable _disposable = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        _disposable.AddTo(this);
    }

    protected override void OnEnabled() => _disposable.Disposable = GetInParents<TipDataContainer>()!.Property.Subscribe(x => SetText(x?.Text));

    protected override void OnDisabled() => _disposable.Disposable = null;
}

/// <summary>Not there beside a tip without a picture.</summary>
public sealed class TipImageView : BasicImage
{
    protected override void OnStart() => GetInParents<TipDataContainer>()!.Property.Subscribe(tip =>
    {
        Object.Active = tip?.Image is not null;
        if (tip?.Image is not { } picture) return;
        SetSprite(picture);
        SetColor(tip.ImageColor);
    }).AddTo(this);
}
