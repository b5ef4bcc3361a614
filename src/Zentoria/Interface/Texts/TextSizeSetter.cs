using Zentoria.Engine.Canvas.Looks;

namespace Zentoria.Interface.Texts;

/// <summary>Everything that is read follows the player's choice of size.</summary>
public sealed class TextSizeSetter : Component
{
    protected override void OnCreated() => TextFontOptions.FontSizeMultiplierProperty.Subscribe(static x => TextLooks.Instance.Scale = x).AddTo(this);
}
