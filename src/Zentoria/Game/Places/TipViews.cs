using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;

namespace Zentoria.Game.Places;

public sealed class TipText : BasicText
{
    readonly SerialDisposable disposable = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        disposable.AddTo(this);
    }

    protected override void OnEnabled() => disposable.Disposable = GetInParents<TipDataContainer>()!.Property.Subscribe(x => SetText(x?.Text));

    protected override void OnDisabled() => disposable.Disposable = null;
}

/// <summary>Shows the picture of the tip, if it has one.</summary>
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
