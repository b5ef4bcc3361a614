using System.Numerics;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Drawing;

namespace Zentoria.Engine.World.Components;

/// <summary>
/// Draws something at the place of its object. Among standing things the height of that place decides who hides whom;
/// beneath a <see cref="SortingGroup"/> only the sorting order does.
/// </summary>
public abstract class WorldRenderer : Component
{
    [Authored] WorldLayer _layer = WorldLayer.Standing;
    [Authored] int _sortingOrder;

    WorldItem? item;
    SortingGroup? group;

    public WorldLayer SortingLayer
    {
        get => _layer;
        set
        {
            _layer = value;
            if (item is not null) item.Layer = value;
        }
    }

    public int SortingOrder
    {
        get => _sortingOrder;
        set
        {
            _sortingOrder = value;
            if (item is not null) item.Order = value;
        }
    }

    internal Vector2 Place => new(Transform.Position.X, Transform.Position.Y);

    /// <summary>What the world draws for this component.</summary>
    internal abstract WorldItem CreateItem();

    protected override void OnEnabled()
    {
        item ??= CreateItem();
        (item.Layer, item.Order) = (_layer, _sortingOrder);
        group = this is SortingGroup ? null : GetInParents<SortingGroup>();
        if (group is null)
            WorldSystem.Instance.View.Add(item);
        else
            group.Items.Add(item);
    }

    protected override void OnDisabled()
    {
        if (item is null) return;
        WorldSystem.Instance.View.Remove(item);
        group?.Items.Remove(item);
    }
}
