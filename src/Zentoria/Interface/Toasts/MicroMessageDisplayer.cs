namespace Zentoria.Interface.Toasts;

/// <summary>Shows one toast after the other. When too many wait, the oldest of them is given up.</summary>
public sealed class MicroMessageDisplayer : Component
{
    const int maxQueueSize = 5;
    const float delayBetweenMessagesSec = 1;

    readonly Queue<MicroMessageBuilder> queue = [];
    readonly Dictionary<MicroMessageBlueprint, SceneObject> instantiatedMessages = [];

    SceneObject? currentMessage;

    public void Show(MicroMessageBuilder builder)
    {
        if (currentMessage != null)
        {
            if (queue.Count >= maxQueueSize) queue.Dequeue();
            queue.Enqueue(builder);
            return;
        }
        var message = CreateIfNeeded(builder.Blueprint);
        message.Active = true;
        message.Get<MicroMessageModelDataContainer>()!.SetValue(builder.Model, forceNotify: true);
        currentMessage = message;
        Later.Seconds(builder.Model.DurationSec + delayBetweenMessagesSec, () =>
        {
            CloseCurrentMessage();
            DisplayNextPendingMessageIfNeeded();
        }).AddTo(this);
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
        if (queue.TryDequeue(out var next)) Show(next);
    }

    /// <summary>The toast on show stays until its time is up.</summary>
    public void ClearQueue() => queue.Clear();
}
