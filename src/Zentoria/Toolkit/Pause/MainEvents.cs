using Zentoria.Toolkit.Pause;

namespace Zentoria.Toolkit.Pause
{
    /// <summary>Events of the whole application.</summary>
    public sealed class MainEvents
    {
        static readonly AppLocal<MainEvents> instance = new(static () => new MainEvents());

        readonly Subject<Unit> exitGame = new();

        public static MainEvents Instance => instance.Value;

        public Observable<Unit> ExitGame => exitGame;

        public void NotifyExitGame() => exitGame.OnNext(Unit.Default);
    }
}

namespace Zentoria.Toolkit.Utilities
{
    public static partial class Utils
    {
        /// <summary>The one way out. With <paramref name="onlyNotify"/> the listeners finish their work and then quit.</summary>
        public static void ExitGame(bool onlyNotify)
        {
            if (onlyNotify) NotifyExitGame();
            else App.Current.Quit();
        }

        public static void NotifyExitGame() => MainEvents.Instance.NotifyExitGame();
    }
}
