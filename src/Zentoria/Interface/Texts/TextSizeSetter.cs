using Zentoria.Engine.Canvas.Looks;

namespace Zentoria.Interface.Texts;

/// <summary>Has everything that is read follow the player's choice of text size.</summary>
public sealed class TextSizeSetter : Component
{
    protected override void OnCreated() => TextFontOptions.FontSizeMultiplierProperty.Subscribe(static x => TextLooks.Instance.Scale = x).AddTo(this);
}
