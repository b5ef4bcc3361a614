namespace Zentoria.Exams.Battles.Saves;

/// <summary>The best that the player ever did in a battle. Whoever has one has won.</summary>
public sealed record BattleSavedData(string Key, int BestScore)
{
    public int Stars => BattleScoreUtils.GetStarsNumberFromScore(BestScore);

    public static BattleSavedData FromSerializedData(SerializableBattleData data) => new(data.K ?? "", data.S);

    public SerializableBattleData ToSerializable() => new() { K = Key, S = BestScore };
}

public sealed class SerializableBattleSavedData
{
    [Authored] public SerializableBattleData[]? B = null;
}

public sealed class SerializableBattleData
{
    [Authored] public string? K = null;
    [Authored] public int S = 0;
}
