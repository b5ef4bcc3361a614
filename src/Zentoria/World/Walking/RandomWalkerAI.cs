using Zentoria.Engine.Platform;
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Triggers;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Bubbles;

namespace Zentoria.World.Walking;

/// <summary>Strolls about the place where it began, now here, now there. It stands still while a screen is open, and while it speaks.</summary>
[Requires(typeof(WalkManager))]
public sealed class RandomWalkerAI : Component, IMutable
{
    const double stuckCheckSec = 0.15;
    const float stuckDistance = 0.03f;

    [Authored] UIScreenStack _stack = null!;
    [Authored] float _areaLeft = 2.5f;
    [Authored] float _areaRight = 2.5f;
    [Authored] float _areaTop = 2.5f;
    [Authored] float _areaDown = 2.5f;
    [Authored] float _stopPeriodMinSecond = 1;
    [Authored] float _stopPeriodMaxSecond = 3;
    [Authored] float _speedModifier = 1;

    readonly SerialDisposable loop = new();
    WalkManager walkManager = null!;
    Vector2 start;
    Vector2 lastPlace;
    double lastCheck;
    bool isWalking;
    BubbleSpeaker? speaker;

    public bool IsMute { get; private set; }

    static RandomSources Random => App.Current.Services.Get<RandomSources>();

    protected override void OnCreated()
    {
        loop.AddTo(this);
        walkManager = Get<WalkManager>()!;
        speaker = Get<BubbleSpeaker>();
        start = walkManager.GetPosition();
    }

    protected override void OnEnabled()
    {
        if (!IsMute) WalkOn();
    }

    protected override void OnDisabled() => Stop();

    protected override void OnFrame()
    {
        if (IsMute) return;
        if (!_stack.IsEmpty || speaker is { IsSpeaking: true })
        {
            walkManager.Pause();
            NotePlace();
            return;
        }
        walkManager.Resume();
        if (isWalking) GiveUpIfStuck();
    }

    public void Mute()
    {
        IsMute = true;
        Stop();
    }

    public void Unmute()
    {
        IsMute = false;
        if (IsActiveAndEnabled) WalkOn();
    }

    /// <summary>For people that code puts into the world.</summary>
    public void StayWithin(Vector2 reach) => (_areaLeft, _areaRight, _areaTop, _areaDown) = (reach.X, reach.X, reach.Y, reach.Y);

    void WalkOn()
    {
        isWalking = true;
        NotePlace();
        loop.Disposable = walkManager.WalkTo(NextDestination(), _speedModifier).Take(1).Do(_ => isWalking = false)
            .Then(_ => Observable.Timer(TimeSpan.FromSeconds(Random.Range(_stopPeriodMinSecond, _stopPeriodMaxSecond)))).Subscribe(_ => WalkOn());
    }

    void Stop()
    {
        isWalking = false;
        loop.Disposable = null;
        walkManager.Stop();
    }

    /// <summary>A place to stroll to, along one axis only.</summary>
    Vector2 NextDestination()
    {
        var place = walkManager.GetPosition();
        var goal = start + new Vector2(Random.Range(-_areaLeft, _areaRight), Random.Range(-_areaDown, _areaTop));
        var isRow = _areaTop.IsAlmostZero() && _areaDown.IsAlmostZero();
        var isColumn = _areaLeft.IsAlmostZero() && _areaRight.IsAlmostZero();
        return isRow || !isColumn && Random.NextShare() < 0.5f ? new Vector2(goal.X, place.Y) : new Vector2(place.X, goal.Y);
    }

    /// <summary>Nobody walks against a wall for ever.</summary>
    void GiveUpIfStuck()
    {
        if (App.Current.Time.Time < lastCheck + stuckCheckSec) return;
        if (walkManager.GetPosition().DistanceTo(lastPlace) < stuckDistance) walkManager.Stop();
        NotePlace();
    }

    void NotePlace() => (lastPlace, lastCheck) = (walkManager.GetPosition(), App.Current.Time.Time);
}
