using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Screens;

/// <summary>Another material while a screen is visible, such as on the tab that opened it.</summary>
[Requires(typeof(Graphic))]
public sealed class ScreenRelatedMaterialSwitcher : Component
{
    [Authored] UIScreen _screen = null!;
    [Authored] Material _visibleMaterial = null!;

    Material? defaultMaterial;
    Graphic graphic = null!;

    protected override void OnCreated()
    {
        graphic = Get<Graphic>()!;
        defaultMaterial = graphic.Material;
    }

    protected override void OnStart() => _screen.IsVisible.Subscribe(x => graphic.Material = x ? _visibleMaterial : defaultMaterial).AddTo(this);
}
