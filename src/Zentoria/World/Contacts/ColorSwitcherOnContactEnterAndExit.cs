using SkiaSharp;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;

namespace Zentoria.World.Contacts;

/// <summary>A plate that changes its colour while something stands on it.</summary>
[Requires(typeof(SpriteRenderer))]
public sealed class ColorSwitcherOnContactEnterAndExit : Component
{
    [Authored] SKColor _triggerStayColor = SKColors.White;

    readonly HashSet<Collider> colliders = [];
    SpriteRenderer spriteRenderer = null!;
    SKColor defaultColor;

    protected override void OnCreated()
    {
        spriteRenderer = Get<SpriteRenderer>()!;
        defaultColor = spriteRenderer.Color;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        colliders.Add(other);
        Refresh();
    }

    protected override void OnTriggerExit(Collider other)
    {
        colliders.Remove(other);
        Refresh();
    }

    void Refresh() => spriteRenderer.Color = colliders.Count > 0 ? _triggerStayColor : defaultColor;
}
