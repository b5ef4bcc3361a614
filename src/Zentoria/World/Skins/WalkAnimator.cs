using System.Collections;
using Zentoria.World.Directions;
using Zentoria.World.Walking;

namespace Zentoria.World.Skins;

/// <summary>Turns walking and spinning into the steps and facings that are drawn. Whoever slides keeps their feet still.</summary>
public sealed class WalkAnimator : Component
{
    // Stand, one foot, stand, the other foot.
    static readonly int[] steps = [1, 2, 1, 3];

    [Authored] float _animationSpeed = 7.5f;

    readonly ObservableValue<int> frame = new();
    readonly ObservableValue<Direction2D> currentDirection = new();
    DirectionDataContainer directionData = null!;
    WalkManager? walker;
    (Direction2D Direction, bool IsSpinning, bool IsWalking) previous;

    public ReadOnlyValue<int> FrameProperty => frame;
    public ReadOnlyValue<Direction2D> DirectionProperty => currentDirection;

    protected override void OnCreated()
    {
        directionData = GetInParents<DirectionDataContainer>()!;
        walker = GetInParents<WalkManager>();
    }

    protected override void OnStart()
    {
        ResetView();
        directionData.IsMoving.CombineLatest(directionData.IsSpinning, directionData.MovementProperty, static (_, _, _) => Unit.Default)
            .Subscribe(_ => RefreshAnimation()).AddTo(this);
    }

    /// <summary>The drawing that a person shows at this frame.</summary>
    public static int StepAt(int frame) => steps[frame % steps.Length];

    public void RefreshAnimation()
    {
        var now = (directionData.CurrentDirection, directionData.IsSpinning.Value, directionData.IsMoving.Value);
        if (now == previous) return;
        StartAnimationIfNeeded(now.CurrentDirection, now.Item2, now.Item3);
        previous = now;
    }

    public void StartAnimationIfNeeded(Direction2D direction, bool isSpinning, bool isWalking)
    {
        StopAnimation();
        if (isSpinning || isWalking) StartRoutine(Animate(direction, isSpinning));
    }

    public void StopAnimation()
    {
        StopRoutines();
        ResetView();
    }

    public void ResetView()
    {
        frame.SetValue(0);
        currentDirection.SetValue(directionData.CurrentDirection);
    }

    public static int GetFrameCountInit(Direction2D direction, bool isSpinning) => (isSpinning, direction) switch
    {
        (false, _) => 1,
        (_, Direction2D.Left) => 1,
        (_, Direction2D.Down) => 2,
        (_, Direction2D.Right) => 3,
        _ => 0,
    };

    public static Direction2D GetSpineDirectionFromFrameCount(int frameCount) => (frameCount % 4) switch
    {
        1 => Direction2D.Left,
        2 => Direction2D.Down,
        3 => Direction2D.Right,
        _ => Direction2D.Up,
    };

    IEnumerator Animate(Direction2D direction, bool isSpinning)
    {
        var time = App.Current.Time;
        currentDirection.SetValue(direction);
        var next = time.Time;
        for (var count = GetFrameCountInit(direction, isSpinning);; count++)
        {
            if (isSpinning) currentDirection.SetValue(GetSpineDirectionFromFrameCount(count));
            frame.SetValue(isSpinning || walker is { IsSliding: true } ? 0 : count);
            // From one due time to the next, or the rest of each last frame would be lost.
            next += 1 / _animationSpeed;
            while (time.Time < next) yield return null;
        }
    }
}
