using Zentoria.Interface.SceneLoading;
using Zentoria.Save.Manager;

namespace Zentoria.Interface.Toasts;

/// <summary>Shows one toast after the other, each more briefly while others wait. When too many wait, the oldest of them is given up.</summary>
public sealed class MicroMessageDisplayer : Component
{
    const int maxQueueSize = 5;
    // A scene that ends a chapter and the way to the next place bring seven.
    const int maxQueueSizeWhileHeld = 8;
    const float delayBetweenMessagesSec = 1;
    const double readSec = 1.5;
    const float secondsAfterLoad = 1;
    // News that comes in a row should not reach far into what follows.
    const float shareWhileOthersWait = 0.8f;
    const float delayWhileOthersWaitSec = 0.6f;

    readonly List<MicroMessageBuilder> queue = [];
    readonly Dictionary<MicroMessageBlueprint, SceneObject> instantiatedMessages = [];

    readonly SerialDisposable closing = new();
    SceneObject? currentMessage;
    MicroMessageBuilder? current;
    double shownAt;
    int holds;
    bool isOnTheWay;

    /// <summary>The picture belongs to the story.</summary>
    public bool IsHeld => holds > 0;

    protected override void OnCreated()
    {
        closing.AddTo(this);
        SaveManager.Instance?.OnSlotClosed.Subscribe(_ => ForgetAll()).AddTo(this);
        if (SceneLoader.Instance is not { } loader) return;
        // A journey that begins brings news while its place is not there yet.
        if (loader.IsLeaving) SetOut();
        loader.OnSceneLoadingStarted.Subscribe(_ => SetOut()).AddTo(this);
        loader.OnSceneLoaded.Subscribe(_ => Arrive()).AddTo(this);
    }

    public void Show(MicroMessageBuilder builder)
    {
        if (currentMessage != null || IsHeld)
        {
            if (queue.Count >= (IsHeld ? maxQueueSizeWhileHeld : maxQueueSize)) queue.RemoveAt(0);
            queue.Insert(builder.Model.GoesFirst ? 0 : queue.Count, builder);
            return;
        }
        var message = CreateIfNeeded(builder.Blueprint);
        message.Active = true;
        var othersWait = queue.Count > 0;
        var duration = builder.Model.DurationSec * (othersWait ? shareWhileOthersWait : 1);
        message.Get<MicroMessageModelDataContainer>()!.SetValue(builder.Model with { DurationSec = duration }, forceNotify: true);
        (currentMessage, current, shownAt) = (message, builder, App.Current.Time.Time);
        closing.Disposable = Later.Seconds(duration + (othersWait ? delayWhileOthersWaitSec : delayBetweenMessagesSec), () =>
        {
            CloseCurrentMessage();
            DisplayNextPendingMessageIfNeeded();
        });
    }

    public SceneObject CreateIfNeeded(MicroMessageBlueprint blueprint)
    {
        if (instantiatedMessages.TryGetValue(blueprint, out var known)) return known;
        return instantiatedMessages[blueprint] = SceneObject.Instantiate(blueprint.GetTemplate(), Object);
    }

    public void CloseCurrentMessage()
    {
        if (currentMessage != null) currentMessage.Active = false;
        currentMessage = null;
    }

    public void DisplayNextPendingMessageIfNeeded()
    {
        if (currentMessage != null || IsHeld || queue.Count == 0) return;
        var next = queue[0];
        queue.RemoveAt(0);
        Show(next);
    }

    /// <summary>Makes toasts wait until <see cref="Release"/>, also the one on show; it comes back if nobody can have read it.</summary>
    public void Hold()
    {
        holds++;
        if (currentMessage == null) return;
        current!.SeenSec += App.Current.Time.Time - shownAt;
        if (current.SeenSec < readSec) queue.Insert(0, current);
        closing.Disposable = null;
        CloseCurrentMessage();
    }

    /// <summary>Lets toasts through again, a moment later.</summary>
    public void Release(float delaySec) => Later.Seconds(delaySec, () =>
    {
        holds--;
        DisplayNextPendingMessageIfNeeded();
    }).AddTo(this);

    void SetOut()
    {
        if (isOnTheWay) return;
        isOnTheWay = true;
        Hold();
    }

    void Arrive()
    {
        if (!isOnTheWay) return;
        isOnTheWay = false;
        Release(secondsAfterLoad);
    }

    void ForgetAll()
    {
        closing.Disposable = null;
        queue.Clear();
        CloseCurrentMessage();
    }

    /// <summary>Drops the toasts that wait; the one on show stays until its time is up.</summary>
    public void ClearQueue() => queue.Clear();
}
