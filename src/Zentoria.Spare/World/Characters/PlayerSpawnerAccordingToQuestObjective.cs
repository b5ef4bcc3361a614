using Zentoria.Story.Quests;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Positions;

namespace Zentoria.World.Characters;

/// <summary>Between two objectives the player is found where the story left them, not where they were saved.</summary>
public sealed class PlayerSpawnerAccordingToQuestObjective : PlayerSpawnerFromSavedData
{
    [Authored] QuestSaveDataHolder _questSaveData = null!;
    [Authored] QuestObjective _previousObjective = null!;
    [Authored] QuestObjective _nextObjective = null!;
    [Authored] Transform _spawnPosition = null!;

    protected override Vector2 GetSpawnPosition() =>
        _questSaveData.IsObjectiveCompleted(_previousObjective) && !_questSaveData.IsObjectiveCompleted(_nextObjective)
            ? _spawnPosition.Position.ToVector2()
            : base.GetSpawnPosition();
}
