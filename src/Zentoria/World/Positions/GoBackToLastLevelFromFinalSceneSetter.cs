using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Quests;

namespace Zentoria.World.Positions;

/// <summary>Leads out of the last scene of the story to where the player has got.</summary>
[Requires(typeof(SceneTeleporter))]
public sealed class GoBackToLastLevelFromFinalSceneSetter : Component
{
    [Authored] QuestAndSceneData _questAndScenes = null!;
    [Authored] QuestSaveDataHolder _questSavedData = null!;
    [Authored] int _delayFrameBeforeSetting = 0;

    protected override void OnStart()
    {
        if (_delayFrameBeforeSetting > 0) Later.Frames(_delayFrameBeforeSetting, Set).AddTo(this);
        else Set();
    }

    void Set()
    {
        var destination = _questAndScenes.GetFirstCompleted(_questSavedData);
        Get<SceneTeleporter>()!.OverrideScene(destination.Scene, destination.SpawnPointValue);
    }
}
