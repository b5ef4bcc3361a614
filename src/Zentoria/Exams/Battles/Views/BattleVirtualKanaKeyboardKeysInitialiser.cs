using Zentoria.Exams.Views.Typing;

namespace Zentoria.Exams.Battles.Views;

/// <summary>The further the road, the more keys lead astray.</summary>
public sealed class BattleVirtualKanaKeyboardKeysInitialiser : VirtualKanaKeyboardKeysInitialiser
{
    const int everyKey = 99;

    BattleDataContainer battleData = null!;

    protected override void OnCreated() => battleData = GetInParents<BattleDataContainer>()!;

    public override int GetNumberOfOptionalKeys() =>
        GetAdditionalWords(GetWeight(battleData.BattleData!.Prefecture, battleData.BattleData.GroupMax)) + InitAdditionalKeys;

    public static int GetWeight(int prefecture, int group) => prefecture * 100 + group + 100;

    public static int GetAdditionalWords(int weight) => weight switch
    {
        < 100 => 0,
        < 200 => 1,
        < 205 => 2,
        < 210 => 3,
        < 215 => 4,
        < 220 => 5,
        < 300 => 6,
        < 305 => 7,
        < 310 => 8,
        < 315 => 9,
        _ => everyKey,
    };
}
