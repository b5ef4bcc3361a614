using Zentoria.Save.Holders;
using Zentoria.World.Directions;

namespace Zentoria.World.Positions;

public sealed class SerializablePlayerPositionSavedData
{
    [Authored] public float X = float.NegativeInfinity;
    [Authored] public float Y = float.NegativeInfinity;
    [Authored] public string? S = "";
    /// <summary>Where the player looks. Older saves do not tell.</summary>
    public Direction2D D = Direction2D.Down;
}

/// <summary>Where the player stands, and in which scene. A new player stands nowhere yet.</summary>
public sealed class PlayerPositionSavedDataHolder : JsonBasedSaveData<SerializablePlayerPositionSavedData>
{
    public static Vector2 UnknownPosition => new(float.NegativeInfinity);

    bool isNoted;

    public Vector2 PlayerWordPosition { get; private set; } = UnknownPosition;
    public string SceneTag { get; private set; } = "";
    public Direction2D Facing { get; private set; } = Direction2D.Down;

    /// <summary>The player is elsewhere for a short time only, and this stays their place until they are back.</summary>
    public bool IsAway { get; set; }

    public bool IsUnknow() => PlayerWordPosition.X <= UnknownPosition.X / 2;

    public void UpdatePlayerPosition(Vector2 position, string sceneTag, bool save, Direction2D facing = Direction2D.Down)
    {
        if (IsAway) return;
        isNoted |= !(position - PlayerWordPosition).IsZero() || sceneTag != SceneTag || facing != Facing;
        (PlayerWordPosition, SceneTag, Facing) = (position, sceneTag, facing);
        if (save && isNoted) isNoted = !Save();
    }

    protected override void ClearContent() => (PlayerWordPosition, SceneTag, Facing, isNoted, IsAway) = (UnknownPosition, "", Direction2D.Down, false, false);

    protected override void Load(SerializablePlayerPositionSavedData record) =>
        (PlayerWordPosition, SceneTag, Facing) = (float.IsFinite(record.X + record.Y) ? new Vector2(record.X, record.Y) : UnknownPosition,
            record.S ?? "", record.D);

    protected override SerializablePlayerPositionSavedData ToSerializableData() =>
        new() { X = PlayerWordPosition.X, Y = PlayerWordPosition.Y, S = SceneTag, D = Facing };
}

/// <summary>Moves the player of any slot, without touching the present game: for versions that change the world.</summary>
public static class PlayerPositionSaveExtensions
{
    public static bool IsPlayerInScene(this PlayerPositionSavedDataHolder holder, string saveDirectory, string sceneTag) =>
        holder.ReadData(saveDirectory)?.S == sceneTag;

    public static void TeleportToSceneAndPosition(this PlayerPositionSavedDataHolder holder, string saveDirectory, string sceneTag, float x, float y) =>
        holder.WriteData(saveDirectory, new SerializablePlayerPositionSavedData { X = x, Y = y, S = sceneTag });

    public static void ResetPositionInLevel(this PlayerPositionSavedDataHolder holder, string saveDirectory, string sceneTag)
    {
        var unknown = PlayerPositionSavedDataHolder.UnknownPosition;
        if (holder.IsPlayerInScene(saveDirectory, sceneTag)) holder.TeleportToSceneAndPosition(saveDirectory, sceneTag, unknown.X, unknown.Y);
    }

    /// <param name="areas">Top left and bottom right corners of what is no longer safe.</param>
    public static void TeleportToOtherPositionIfNotSafeArea(this PlayerPositionSavedDataHolder holder, string sceneTag,
        IEnumerable<(Vector2 TopLeft, Vector2 BottomRight)> areas, float xSafe, float ySafe, string saveDirectory)
    {
        if (holder.ReadData(saveDirectory) is not { } record || record.S != sceneTag) return;
        if (areas.Any(x => record.X >= x.TopLeft.X && record.X <= x.BottomRight.X && record.Y <= x.TopLeft.Y && record.Y >= x.BottomRight.Y))
            holder.TeleportToSceneAndPosition(saveDirectory, sceneTag, xSafe, ySafe);
    }
}
