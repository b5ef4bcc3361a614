using Zentoria.Toolkit.Clocks;

namespace Zentoria.Interface.Widgets;

/// <summary>Shows the number of the container above as a digit.</summary>
public sealed class DigitSpriteImageView : BasicImage
{
    [Authored] DigitsSpriteData _digitSpriteData = null!;

    protected override void OnEnabled() =>
        GetInParents<ReactiveIntDataContainer>()!.Property.Subscribe(x => SetSprite(_digitSpriteData.GetSprite(x))).AddToEnabled(this);
}
