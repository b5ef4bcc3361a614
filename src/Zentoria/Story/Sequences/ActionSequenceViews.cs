using Zentoria.Interface.Buttons;

namespace Zentoria.Story.Sequences;

/// <summary>Shown while a scripted scene can be skipped, but for its first moments.</summary>
public sealed class ActionSequenceSkipButtonDisplayView : Component
{
    [Authored] SceneObject _content = null!;
    [Authored] float _displayDelaySeconds = 0.5f;

    public void Show(bool show) => _content.Active = show;

    protected override void OnStart()
    {
        ActionSequenceEvents.Instance.OnActionSequenceStarted.Subscribe(_ => Later.Seconds(_displayDelaySeconds, Refresh).AddTo(this)).AddTo(this);
        ActionSequenceEvents.Instance.OnActionSequenceFinished.Subscribe(_ => Refresh()).AddTo(this);
        Refresh();
    }

    void Refresh() => Show(ActionSequenceEvents.Instance.CurrentActionSequences.Any(static x => x.AllowSkip));
}

public sealed class SkipCurrentActionSequencesButton : BasicButton
{
    [Authored] bool _debug = false;

    /// <summary>A skipped scene leaves the list, so this goes through a copy.</summary>
    protected override void ClickAction()
    {
        foreach (var sequence in ActionSequenceEvents.Instance.CurrentActionSequences.ToArray())
            if (sequence.AllowSkip || _debug) sequence.SkipCurrentSequence();
    }
}

/// <summary>Marks above heads, which have no place in a scene: what lies below it is hidden until the scene is over.</summary>
public sealed class HiderDuringScenes : Component
{
    protected override void OnStart() => ActionSequenceEvents.Instance.CurrentActionSequences.CountValue.Subscribe(_ => Refresh()).AddTo(this);

    void Refresh()
    {
        foreach (var mark in Object.Children) mark.Active = !ActionSequenceEvents.Instance.ShouldHideUI;
    }
}
