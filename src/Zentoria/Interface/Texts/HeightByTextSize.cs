using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Texts;

/// <summary>A box of text grows with the letters the player has chosen, and keeps its height for small ones.</summary>
public sealed class HeightByTextSize : Component
{
    float authored;

    protected override void OnCreated() => authored = Object.Rect().Height;

    protected override void OnEnabled() => TextFontOptions.FontSizeMultiplierProperty
        .Subscribe(multiplier => Object.Rect().SetSize(Axis.Vertical, authored * Math.Max(multiplier, 1))).AddToEnabled(this);
}
