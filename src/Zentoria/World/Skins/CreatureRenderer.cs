using Zentoria.Engine.World.Components;
using Zentoria.World.Directions;

namespace Zentoria.World.Skins;

/// <summary>
/// Shows an animal in the facing and step of its walk: <c>dog</c> from the front, <c>dog_up</c>, <c>dog_right</c>, and with
/// <c>_2</c> behind them for the other step, where such drawings exist.
/// </summary>
public sealed class CreatureRenderer(string drawing, bool isDrawn = true) : Component
{
    SpriteRenderer sprite = null!;
    WalkAnimator animator = null!;

    public Sprite Picture { get; } = new(drawing);

    /// <summary>Another drawing while it does something that its own do not show, such as bow.</summary>
    public string Drawing
    {
        get => drawing;
        set
        {
            drawing = value;
            if (isDrawn) Show(animator.FrameProperty.Value, animator.DirectionProperty.Value);
        }
    }

    protected override void OnCreated() => sprite = Object.AddComponent<SpriteRenderer>();

    protected override void OnStart()
    {
        if (!isDrawn) return;
        // Its drawing has a shadow already, as wide as it is.
        Get<PersonRenderer>()!.HasShadow = false;
        animator = GetInParents<WalkAnimator>()!;
        animator.FrameProperty.CombineLatest(animator.DirectionProperty, static (frame, direction) => (frame, direction))
            .Subscribe(x => Show(x.frame, x.direction)).AddTo(this);
    }

    void Show(int frame, Direction2D direction)
    {
        sprite.FlipX = direction == Direction2D.Left;
        var view = drawing + direction switch { Direction2D.Up => "_up", Direction2D.Down => "", _ => "_right" };
        if (!ArtLibrary.Instance.Exists(view)) view = drawing;
        sprite.Sprite = new Sprite(frame % 2 == 1 && ArtLibrary.Instance.Exists(view + "_2") ? view + "_2" : view);
    }
}
