using Zentoria.Save.Holders;

namespace Zentoria.Interface.SceneLoading;

public sealed class SerializableSceneTagSaveData
{
    [Authored] public string? Scene = "";
    /// <summary>Where the player arrives there; 0 for no special place.</summary>
    [Authored] public int P = 0;
}

/// <summary>Keeps in the save slot where the player is.</summary>
public sealed class SceneTagSaveData : JsonBasedSaveData<SerializableSceneTagSaveData>
{
    readonly ObservableValue<string> sceneTagProperty = new("");

    public string SceneTag => sceneTagProperty.Value;
    public ReadOnlyValue<string> SceneTagProperty => sceneTagProperty;

    /// <summary>Where the player arrives in the scene, if the game ended on the way there.</summary>
    public int SpawnPoint { get; private set; }

    public void UpdateSceneTag(string? sceneTag, bool save, int spawnPoint = 0)
    {
        if (string.IsNullOrEmpty(sceneTag) || sceneTag == SceneTag) return;
        SpawnPoint = spawnPoint;
        sceneTagProperty.SetValue(sceneTag);
        if (save) Save();
    }

    protected override void ClearContent()
    {
        SpawnPoint = 0;
        sceneTagProperty.SetValue("");
    }

    protected override void Load(SerializableSceneTagSaveData record)
    {
        SpawnPoint = record.P;
        sceneTagProperty.SetValue(record.Scene ?? "");
    }

    protected override SerializableSceneTagSaveData ToSerializableData() => new() { Scene = SceneTag, P = SpawnPoint };
}

/// <summary>Reads and writes the scene of any slot, without touching the present game.</summary>
public static class SceneSaveExtensions
{
    public static bool IsInScene(this SceneTagSaveData saveData, string saveDirectory, string sceneTag) =>
        saveData.ReadData(saveDirectory)?.Scene == sceneTag;

    public static void SetSceneTag(this SceneTagSaveData saveData, string saveDirectory, string sceneTag) =>
        saveData.WriteData(saveDirectory, new SerializableSceneTagSaveData { Scene = sceneTag });
}
