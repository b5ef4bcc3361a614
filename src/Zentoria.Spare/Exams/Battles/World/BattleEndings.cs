namespace Zentoria.Exams.Battles.World;

static class BattleEndings
{
    public static Observable<Unit> FirstVictory(this BattleData battle) => battle.FirstEnding(won: true);

    public static Observable<Unit> FirstEnding(this BattleData battle, bool won) =>
        BattleEvents.Instance.OnBattleFinished.Where(x => x.Won == won && x.Battle == battle).Take(1).Select(static _ => Unit.Default);
}
