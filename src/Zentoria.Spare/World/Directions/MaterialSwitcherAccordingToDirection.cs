/*
 * Swaps a graphic's material while its owner faces one direction and, if asked, only while the
 * owner is moving.
 */
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Canvas;

namespace Zentoria.World.Directions;

/// <summary>Marks the control that stands for the way its owner faces.</summary>
[Requires(typeof(Graphic))]
public sealed class MaterialSwitcherAccordingToDirection : Component
{
    [Authored] Direction2D _direction = default;
    [Authored] Material? _selectedMaterial = null;
    [Authored] bool _onlyIfMoving = false;

    protected override void OnStart()
    {
        var graphic = Get<Graphic>()!;
        // Kept before subscribing, since the first value may already replace the material; this is
        // what is restored when the direction no longer matches.
        var defaultMaterial = graphic.Material;
        var owner = GetInParents<DirectionDataContainer>()!;
        owner.IsMoving.CombineLatest(owner.DirectionProperty, (isMoving, direction) => direction == _direction && (isMoving || !_onlyIfMoving))
            .Subscribe(isSelected => graphic.Material = isSelected ? _selectedMaterial : defaultMaterial).AddTo(this);
    }
}
