/*
 * Finds the first floor whose dialogue node equals the given one, else null.
 */
using Zentoria.Story.Dialogues;

namespace Zentoria.World.Floors;

public sealed class FloorDataList : StaticDataHolder<FloorData[]>
{
    public FloorData? GetFloorFromDialogueTrigger(DialogueNodeData? trigger) => Array.Find(Value, x => x.DialogueTrigger == trigger);
}
