namespace Zentoria.Toolkit.Pause;

/// <summary>Events of the whole application.</summary>
public sealed class MainEvents : AppWide<MainEvents>
{
    readonly Subject<Unit> exitGame = new();

    public Observable<Unit> ExitGame => exitGame;

    public void NotifyExitGame() => exitGame.OnNext(Unit.Default);
}
