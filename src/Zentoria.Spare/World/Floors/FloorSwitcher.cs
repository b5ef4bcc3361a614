/*
 * Watches the last dialogue node and looks up the floor it asks for. For another floor it fires
 * its trigger at once, then after one delay stores the new number, and after a second delay plays
 * the arrival sound. For the current floor it may show a text instead.
 */
using Zentoria.Engine.Audio;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Floors;

/// <summary>A lift: goes to the floor that was asked for in its dialogue.</summary>
public sealed class FloorSwitcher : BaseTrigger
{
    [Authored] IntReactiveVariable _currentFloor = null!;
    [Authored] float _floorChangeTriggerDelaySec = 0;
    [Authored] float _soundDelaySec = 0;
    [Authored] ReactiveDialogueNodeDataHolder _lastDialogue = null!;
    [Authored] FloorDataList _floors = null!;
    [Authored] float _nothingHappenedDialogueDelaySec = 0.5f;
    [Authored] Optional<GameText> _nothingHappenedText = default;

    AudioSource? audioSource;

    protected override void OnCreated()
    {
        base.OnCreated();
        audioSource = GetInParents<AudioSource>();
    }

    protected override void OnStart() => _lastDialogue.Property.Changes.Subscribe(Answer).AddTo(this);

    void Answer(DialogueNodeData? asked)
    {
        // Nodes that belong to no floor, which includes ordinary talk, end here.
        if (_floors.GetFloorFromDialogueTrigger(asked) is not { } floor) return;
        if (floor.Floor != _currentFloor.Value)
        {
            Trigger();
            // Until this delay has passed the variable still holds the old floor.
            Later.Seconds(_floorChangeTriggerDelaySec, () => GoTo(floor)).AddTo(this);
        }
        else if (_nothingHappenedText.TryGet(out var text))
            Later.Seconds(_nothingHappenedDialogueDelaySec, () => DialogueManager.Instance?.DisplayTextInfo(text)).AddTo(this);
    }

    void GoTo(FloorData floor)
    {
        _currentFloor.SetValue(floor.Floor);
        // This delay starts at arrival, so it adds to the floor change delay.
        if (floor.FloorReachedSound is { } sound) Later.Seconds(_soundDelaySec, () => audioSource?.PlayGameSound(sound)).AddTo(this);
    }
}
