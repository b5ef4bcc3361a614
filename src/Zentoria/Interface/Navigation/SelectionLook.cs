using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Interface.Colours;

namespace Zentoria.Interface.Navigation;

/// <summary>Another material or colour on a chosen element, besides the mark that its skin draws.</summary>
sealed class SelectionLook(Graphic graphic, Material? material, Optional<GameColor> colorToApply, bool doNotOverrideColor)
{
    Material? previousMaterial = graphic.Material;
    SKColor previousColor = graphic.Color;

    public void Update(bool isSelected)
    {
        if (material != null) UpdateMaterial(isSelected);
        if (!doNotOverrideColor) UpdateColor(isSelected, colorToApply.TryGet(out var color) ? color.Color : SKColors.White);
    }

    void UpdateMaterial(bool isSelected)
    {
        if (graphic.Material != material) previousMaterial = graphic.Material;
        graphic.Material = isSelected ? material : previousMaterial;
    }

    void UpdateColor(bool isSelected, SKColor tint)
    {
        if (graphic.Color != tint) previousColor = graphic.Color;
        graphic.Color = isSelected ? tint : previousColor;
    }
}
