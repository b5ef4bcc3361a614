using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.SceneLoading;

/// <summary>Saves the scene it stands in as the one where the player is.</summary>
public sealed class CurrentSceneTagUpdater : TriggerableAction
{
    [Authored] GameSceneList _scenes = null!;
    [Authored] SceneTagSaveData _sceneSaveData = null!;

    public override void Trigger(SceneObject? source) => _sceneSaveData.UpdateSceneTag(_scenes.GetTag(Object.Scene!.Path), save: true);
}
