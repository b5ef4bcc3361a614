namespace Zentoria.Interface.Widgets;

/// <summary>Shows the picture of the container above, while there is one.</summary>
public sealed class ReactiveSpriteImageView : BasicImage
{
    protected override void OnStart() => GetInParents<ReactiveSpriteDataContainer>()!.Property.Subscribe(sprite =>
    {
        SetEnable(sprite is not null);
        SetSprite(sprite);
    }).AddTo(this);
}
