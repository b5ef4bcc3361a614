using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Bubbles;
using Zentoria.World.Directions;
using Zentoria.World.TapToWalk;
using Zentoria.World.Vehicles;

namespace Zentoria.World.Interaction;

/// <summary>Knows whom or what the player means: with the key by where they stand and look, with a tap by what is drawn there.</summary>
sealed class Attention(SceneObject player)
{
    const int ground = 0, bodies = 2, pictures = 3;

    // 1 is where one looks, 0 beside one, -1 behind one's back; these are 30, 60 and 90 degrees aside.
    const float straightAhead = .87f, ahead = .5f, beside = 0;

    // Higher up, a tree's crown hides ground that one may want to walk to.
    const float trunk = 1.6f;

    /// <summary>Why the key means somebody or something. Each reason outweighs all above it.</summary>
    enum Reason
    {
        /// <summary>And nothing else to tell, such as a tree.</summary>
        HasName,
        /// <summary>A thing behind one's back.</summary>
        LiesBehind,
        /// <summary>Somebody a few steps away, who hears one from there.</summary>
        IsLookedAt,
        /// <summary>A thing within reach.</summary>
        LiesBefore,
        /// <summary>A thing that the task is about, or that one has just looked at.</summary>
        Matters,
        /// <summary>Somebody behind a counter, a hearth, or whatever else lets one get no nearer.</summary>
        StandsBehindCounter,
        /// <summary>Somebody within reach.</summary>
        StandsBeside,
        /// <summary>A thing that the task is about, and one looks at it rather than at the people beside it.</summary>
        IsSought,
        /// <summary>Somebody, and one has not taken a step since.</summary>
        WasSpokenTo,
    }

    readonly Collider arms = player.GetAllInChildren<CircleCollider>(includeInactive: true).First(static x => x.IsTrigger);
    readonly List<Collider> found = [];
    readonly DirectionDataContainer direction = player.Get<DirectionDataContainer>()!;
    IInteractable? met;
    Vector2 metFrom;

    public bool IsOnBoard => player.Get<PotentialPassenger>() is { CurrentCarrier: not null };

    public bool IsSeated => player.Get<PersonRenderer>() is { Posture: not MapPosture.Stands };

    Vector2 Position => player.Transform.Position.ToVector2();

    /// <summary>Passers-by have nothing to tell but are somebody.</summary>
    public static InteractableKind KindOf(SceneObject other) => other.Get<IInteractable>()?.Kind ?? InteractableKind.Somebody;

    /// <summary>It goes on being meant until one takes a step.</summary>
    public void Remember(IInteractable interactable) => (met, metFrom) = (interactable, Position);

    /// <summary>Whom or what the key means.</summary>
    public IInteractable? FindMeant()
    {
        var isAtCounter = IsAtCounter();
        PhysicsSystem.Current.OverlapCircle(Position, Reach.AcrossTable, LayerMask.Of(bodies), found);
        IInteractable? meant = null;
        (Reason, int Priority, bool IsFaced, float Nearness) best = default;
        foreach (var body in found)
        {
            if (body.Get<IInteractable>() is not { IsReady: true } one || FindReason(one, body, isAtCounter) is not { } reason) continue;
            var place = Interactor.PositionOf(one);
            var rank = (reason, one.Priority, direction.CurrentDirection.IsFacing(Position, place), -Position.DistanceTo(place));
            if (meant is null || rank.CompareTo(best) > 0) (meant, best) = (one, rank);
        }
        return meant;
    }

    /// <returns>Nothing for whoever and whatever is out of reach.</returns>
    Reason? FindReason(IInteractable one, Collider body, bool isAtCounter)
    {
        var way = Interactor.PositionOf(one) - Position;
        var distance = way.Length();
        // What one stands on lies before one, whichever way one looks.
        var side = distance > Reach.Step ? Vector2.Dot(direction.CurrentDirection.ToVector2(), way) / distance : 1;
        var isHeard = distance < Reach.Earshot;
        // The key means getting off there, but for lamps.
        if (IsOnBoard) return one is Lamp && distance < Reach.AcrossCanal ? Reason.StandsBeside : null;
        if (one == met && isHeard && Position.DistanceTo(metFrom) < Reach.Step)
            return one.Kind == InteractableKind.Somebody ? Reason.WasSpokenTo : Reason.Matters;
        if (!FaceToFace.CanRead(Position, one)) return null;
        if (IsAtHand(body)) return one.Kind switch
        {
            // Its place is as wide as the quay, so one is beside it wherever one stands there.
            InteractableKind.Somebody when one is CarrierInteractable && side <= ahead => Reason.LiesBehind,
            InteractableKind.Somebody => Reason.StandsBeside,
            InteractableKind.Name => Reason.HasName,
            _ when one.IsMarked => side > ahead ? Reason.IsSought : Reason.Matters,
            _ => side >= beside ? Reason.LiesBefore : Reason.LiesBehind,
        };
        if (one.Kind != InteractableKind.Somebody) return null;
        if (isAtCounter && distance < Reach.AcrossTable && side > straightAhead) return Reason.StandsBehindCounter;
        // Whoever sits cannot turn to the seats beside theirs.
        return isHeard && (IsSeated || side > ahead) ? Reason.IsLookedAt : null;
    }

    public bool IsAtHand(Collider? body) => body is not null && arms.IsTouching(body);

    /// <summary>People can be spoken to over what lies between, such as an empty seat.</summary>
    public bool IsWithinReach(SceneObject other) => KindOf(other) == InteractableKind.Somebody && IsInEarshot(other)
        || IsAtHand(other.Get<Collider>()) && (other.Get<IInteractable>() is not { } thing || FaceToFace.CanRead(Position, thing));

    public bool IsInEarshot(SceneObject other) => Position.DistanceTo(other.Transform.Position.ToVector2()) < Reach.Earshot;

    /// <summary>One gets no further the way one looks.</summary>
    bool IsAtCounter()
    {
        PhysicsSystem.Current.OverlapPoint(Position + direction.CurrentDirection.ToVector2() / 2, LayerMask.Of(ground), found);
        return found.Exists(static x => !x.IsTrigger);
    }

    /// <summary>Whom or what a tap means; nobody where the ground or a way out is meant.</summary>
    public SceneObject? FindAt(Vector2 point)
    {
        var named = direction.IsMoving.Value ? null : FindMeant();
        PhysicsSystem.Current.OverlapPoint(point, LayerMask.Of(bodies, pictures), found);
        if (found.Exists(static x => x.Get<GroundMark>() is not null)) return null;
        Tapped? best = null;
        var areHousesMeant = Houses.AreMeant(point);
        foreach (var area in found)
        {
            if ((area.Object.Layer == pictures ? FindOwner(area, named) : FindStanding(area)) is not { } owner) continue;
            if (!areHousesMeant && owner.Get<IInteractable>() is { IsHouse: true }) continue;
            var tapped = new Tapped(owner, area.Bounds, point);
            if (best is null || tapped.IsMeantRatherThan(best)) best = tapped;
        }
        if (best is not { Kind: InteractableKind.Somebody } && WaysOut.FindDrawn(point) is not null) return null;
        return best?.Owner ?? (named is { Kind: InteractableKind.Name } && IsDrawnAt(named, point) ? named.Transform.Object : null);
    }

    /// <summary>Whose feet these are. The place of a thing may lie below what stands before it, and that of a vehicle is as wide as its quay.</summary>
    static SceneObject? FindStanding(Collider body) =>
        body.Get<IInteractable>() is { IsReady: true, Kind: InteractableKind.Somebody } and not CarrierInteractable ? body.Object : null;

    /// <summary>Who or what is drawn there. The player stands for whatever the marker shows.</summary>
    /// <param name="named">A tree, or a companion, is only meant by whoever stands still before it: else clicks on the way would stop at each of them.</param>
    static SceneObject? FindOwner(Collider picture, IInteractable? named)
    {
        if (picture.GetInParents<CurrentInteractionTargetIndicatorView>() is { } marker) return marker.Interactable?.Transform.Object;
        if (picture.GetInParents<Greeter>() is { } passerBy && (passerBy.IsPasserBy || passerBy.IsAsleep))
            return FindSightOf(passerBy) ?? (passerBy.IsAsleep ? null : passerBy.Object);
        var thing = picture.GetInParents<IInteractable>();
        return thing is { IsReady: true } && (thing.Kind != InteractableKind.Name || thing == named) ? thing.Transform.Object : null;
    }

    /// <summary>What a passer-by looks at is told where they stand, and they mean it from head to foot.</summary>
    static SceneObject? FindSightOf(Greeter passerBy)
    {
        var (place, things) = (passerBy.Transform.Position.ToVector2(), new List<Collider>());
        PhysicsSystem.Current.OverlapPoint(place, LayerMask.Of(bodies), things);
        return things.Find(x => x.Get<IInteractable>() is { IsReady: true, Kind: InteractableKind.Thing }
            && x.Transform.Position.ToVector2().DistanceTo(place) < Reach.Step)?.Object;
    }

    bool IsDrawnAt(IInteractable named, Vector2 point)
    {
        if (named.Image is not { } image) return false;
        var away = point - named.Transform.Position.ToVector2();
        var size = new Vector2(image.Size.Width, image.Size.Height) * named.Size / Sprite.PixelsPerUnit;
        return Math.Abs(away.X) < size.X / 2 && away.Y > 0 && away.Y < size.Y && (away.Y < trunk || !IsGround(point));
    }

    /// <summary>Behind a roof or a shelf is none.</summary>
    bool IsGround(Vector2 point) => WorldSystem.Instance.Floor is { } floor && floor.IsFree(point) && Houses.FrontOf(point, Position) is null;

    sealed record Tapped(SceneObject Owner, Bounds Picture, Vector2 Point)
    {
        /// <summary>A passer-by has no more to tell than things have.</summary>
        public InteractableKind Kind => Owner.Get<IInteractable>()?.Kind ?? InteractableKind.Thing;

        bool IsPasserBy => Owner.Get<IInteractable>() is null;

        float Size => Picture.Width * Picture.Height;

        /// <summary>0 in the middle of the picture, 1 at its edge.</summary>
        float Beside => Math.Max(Math.Abs(Point.X - Picture.Center.X) / Picture.Width, Math.Abs(Point.Y - Picture.Center.Y) / Picture.Height) * 2;

        /// <summary>People rather than things, but for what stands before them and is tapped in its middle; the smaller of two things.</summary>
        public bool IsMeantRatherThan(Tapped other)
        {
            if (Kind > other.Kind) return !other.Hides(this);
            if (Kind < other.Kind) return Hides(other);
            return Size != other.Size && IsPasserBy == other.IsPasserBy ? Size < other.Size : Beside < other.Beside;
        }

        /// <summary>A vehicle lies still behind it, and is drawn larger than the place where a tap means it.</summary>
        bool Hides(Tapped other) => Owner.Transform.Position.Y < other.Owner.Transform.Position.Y
            && (other.Owner.Get<CarrierInteractable>() is not null || Size <= other.Size && Beside < other.Beside);
    }
}
