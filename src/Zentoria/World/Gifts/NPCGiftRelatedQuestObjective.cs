using Zentoria.Story.Inventory;
using Zentoria.Story.Quests;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;

namespace Zentoria.World.Gifts;

/// <summary>Somebody is to be given something.</summary>
public sealed class NPCGiftRelatedQuestObjective : QuestObjectiveByStep
{
    [Authored] NPCData _npc = null!;
    [Authored] ItemData _item = null!;
    [Authored] int _total = 1;
    [Authored] NPCGiftSaveData _savedData = null!;

    public NPCGiftRelatedQuestObjective() { }

    public NPCGiftRelatedQuestObjective(string key, GameText description, GameText? hint, NPCData npc, ItemData item, NPCGiftSaveData savedData)
        : base(key, description, hint, addProgressSuffix: false) => (_npc, _item, _savedData) = (npc, item, savedData);

    public override (int Current, int Total) GetCurrentProgress() => (_savedData.GetItemCountGivenToNPC(_item, _npc), _total);
}

/// <summary>Objectives that end with <c>gave tono fish</c>.</summary>
public sealed class GiftObjectiveMaker : ObjectiveMaker
{
    [Authored] NPCGiftSaveData _gifts = null!;

    public override QuestObjective? Make(PlannedObjective planned, GameText description, GameText? hint) => planned.Present is { } present
        ? new NPCGiftRelatedQuestObjective(planned.Key, description, hint, ContentLibrary.Current.Get<NPCData>("people/" + present.For),
            ContentLibrary.Current.Get<ItemData>("items/" + present.Item), _gifts)
        : null;
}
