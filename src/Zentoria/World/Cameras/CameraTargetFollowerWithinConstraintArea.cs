using Zentoria.Engine.Animation;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Drawing;
using Zentoria.Toolkit.Display;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Cameras;

/// <summary>
/// Keeps its target in the middle of the picture, but shows nothing beyond the edges of the map or of any other box that its
/// trigger feels.
/// </summary>
[Requires(typeof(WorldCamera)), Requires(typeof(BoxCollider))]
public sealed class CameraTargetFollowerWithinConstraintArea : Component, ITargetSetter
{
    /// <summary>At the left, where a speaker's portrait stands, more is covered; also of who stands beside the target.</summary>
    const float cornerWidth = 12;
    const float cornerHeight = 1.6f;

    [Authored] SceneObject? _target = null;

    readonly List<Collider> currentColliders = [];
    WorldCamera camera = null!;
    CameraBoundsHolder? cameraBounds;
    Tween? transition;
    bool isDirty;

    public SceneObject? Target => _target;

    /// <summary>So much of the picture's lower part is covered, in units of the usual view. The target is shown above that, even where the map ends.</summary>
    public float CoveredBelow { get; set; }

    /// <summary>What covers the picture keeps its size when the camera comes nearer, and so hides less of the world.</summary>
    float Scale => camera.Size / CameraView.UsualSize;

    protected override void OnCreated() => camera = Get<WorldCamera>()!;

    protected override void OnStart() => cameraBounds = App.Current.Scenes.FindComponent<CameraBoundsHolder>();

    protected override void OnTriggerEnter(Collider other)
    {
        currentColliders.Add(other);
        isDirty = true;
    }

    protected override void OnTriggerExit(Collider other)
    {
        currentColliders.Remove(other);
        isDirty = true;
    }

    protected override void OnLateFrame()
    {
        if (!_target.Exists() || transition is not null) return;
        var place = _target.Transform.Position.ToVector2();
        MoveTo(Uncover(LimitPosition(place), place));
    }

    public void SetTarget(SceneObject target)
    {
        transition?.Kill();
        transition = null;
        _target = target;
    }

    /// <summary>Goes over to the new target, or as near as the edges of the map let it, also while that walks.</summary>
    public void SetTarget(SceneObject? target, float transitionDuration, Ease ease)
    {
        transition?.Kill();
        transition = null;
        _target = target;
        if (target is null) return;
        var from = Transform.Position.ToVector2();
        transition = TweenRunner.Current.To(this, static _ => 0, (x, share) => x.MoveTo(Vector2.Lerp(from, x.PlaceFor(target), share)), 1f, transitionDuration)
            .WithEase(ease).OnComplete(() => transition = null);
    }

    /// <summary>What the picture will show once so much of its lower part is covered.</summary>
    public Bounds ViewOnceCovered(float below)
    {
        var (now, half) = (CoveredBelow, HalfView);
        CoveredBelow = below;
        var place = _target.Exists() ? PlaceFor(_target) : Transform.Position.ToVector2();
        CoveredBelow = now;
        return new Bounds(place - half, place + half);
    }

    Vector2 PlaceFor(SceneObject target)
    {
        var place = target.Transform.Position.ToVector2();
        return cameraBounds == null ? place : Uncover(KeepInside(place, cameraBounds.Area), place);
    }

    void MoveTo(Vector2 place) => Transform.Position = new Vector3(place, Transform.Position.Z);

    Vector2 LimitPosition(Vector2 target)
    {
        var place = camera.IsInViewPort(target) ? LimitByColliders(target) : target;
        // The trigger feels an edge only in the next physics step.
        return cameraBounds == null ? place : KeepInside(place, cameraBounds.Area);
    }

    Vector2 LimitByColliders(Vector2 target)
    {
        var center = Transform.Position.ToVector2();
        var half = HalfView;
        float? x = null, y = null;
        foreach (var collider in currentColliders)
        {
            var edge = collider.ClosestPoint(center);
            x ??= Limit(target.X, center.X, edge.X, half.X);
            y ??= Limit(target.Y, center.Y, edge.Y, half.Y);
        }
        isDirty = false;
        return new Vector2(x ?? target.X, y ?? target.Y);
    }

    /// <summary>Where an edge holds the view on one axis; nothing when the target heads away from it.</summary>
    float? Limit(float target, float center, float edge, float half)
    {
        if (edge.IsAlmostEqualTo(center)) return null;
        var isBefore = edge > center;
        var headsThere = target.IsAlmostEqualTo(center) || target >= center == isBefore;
        return headsThere || isDirty ? edge + (isBefore ? -half : half) : null;
    }

    Vector2 KeepInside(Vector2 place, Bounds area) => new(
        KeepInside(place.X, area.Min.X, area.Max.X, HalfView.X),
        KeepInside(place.Y, area.Min.Y, area.Max.Y, HalfView.Y));

    Vector2 Uncover(Vector2 place, Vector2 target)
    {
        if (CoveredBelow <= 0) return place;
        var covered = target.X < place.X - HalfView.X + cornerWidth * Scale ? CoveredBelow * cornerHeight : CoveredBelow;
        return place with { Y = MathF.Min(place.Y, target.Y + HalfView.Y - covered * Scale) };
    }

    static float KeepInside(float place, float low, float high, float half) =>
        high - low <= 2 * half ? (low + high) / 2 : Math.Clamp(place, low + half, high - half);

    Vector2 HalfView => new Vector2(camera.GetWidth(), camera.GetHeight()) / 2;
}
