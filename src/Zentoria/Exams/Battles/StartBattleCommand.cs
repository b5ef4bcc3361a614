using System.Globalization;
using Zentoria.Engine.Platform;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Toolkit.Console;

namespace Zentoria.Exams.Battles;

/// <summary>Begins a battle, or counts it as won.</summary>
public sealed class StartBattleCommand : ConsoleCommand
{
    const string random = "random";
    const string all = "all";
    const string list = ListArg;

    [Authored] BattleDataList _gameBattles = null!;
    [Authored] BattleSavedDataHolder _battleSaveData = null!;

    public override string Help => string.Join('\n',
        $"{CommandWord} BattleKey => To start a battle by indicating the battle tag.",
        $"{CommandWord} {list} => Display the list of all the battle tags",
        $"{CommandWord} {random} => Start a random battle.",
        $"{CommandWord} BattleKey WantedScore => Win a battle with the given score.",
        $"{CommandWord} {all} WantedScore => Win all battles with the given score.",
        $"{CommandWord} {random} WantedScore => Win a random battle with the given score.");

    public override int Process(string[] args)
    {
        if (args is not [var key, .. var rest]) return ConsoleResult.MissingArgument;
        if (key == list) return ShowList("List of battles:", _gameBattles.Value.Select(static x => x.Key));
        int? score = rest is [var text, ..] && int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;
        if (key == all) return score is { } forAll ? WinAll(forAll) : ConsoleResult.BadArgument;
        if ((key == random ? PickOne() : _gameBattles.Get(key)) is not { } battle) return ConsoleResult.BadArgument;
        if (score is { } wanted) _battleSaveData.SaveBattleScore(battle.Key, wanted, save: true);
        else if (BattleManager.Instance is { } manager) manager.StartBattle(battle);
        else return ConsoleResult.BadArgument;
        return ConsoleResult.Done;
    }

    int WinAll(int score)
    {
        foreach (var battle in _gameBattles.Value) _battleSaveData.SaveBattleScore(battle.Key, score, save: false);
        _battleSaveData.Save();
        return ConsoleResult.Done;
    }

    BattleData PickOne() => _gameBattles.Value[App.Current.Services.Get<RandomSources>().NewGenerator().Next(_gameBattles.Value.Length)];
}
