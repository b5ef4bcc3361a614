using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Audio;

namespace Zentoria.World.Floors;

/// <summary>A floor that a lift goes to, and the answer that asks for it.</summary>
public sealed class FloorData : DataAsset
{
    [Authored] int _floor = 0;
    [Authored] DialogueNodeData _dialogueTrigger = null!;
    [Authored] GameSound? _floorReachedSound = null;

    public int Floor => _floor;
    public DialogueNodeData DialogueTrigger => _dialogueTrigger;
    public GameSound? FloorReachedSound => _floorReachedSound;
}
