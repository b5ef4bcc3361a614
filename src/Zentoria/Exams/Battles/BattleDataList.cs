namespace Zentoria.Exams.Battles;

/// <summary>Every battle of the game, in the order of the way.</summary>
public sealed class BattleDataList : StaticDataHolder<BattleData[]>
{
    [Authored] BattleBook? _book = null;

    public override BattleData[] Value => _book is null ? base.Value : _book.Battles;

    public BattleData? Get(string key) => Array.Find(Value, x => x.Key == key);
}
