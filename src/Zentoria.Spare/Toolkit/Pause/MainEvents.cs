/*
 * Holds the component that quits the game when the shared exit event is raised.
 */
namespace Zentoria.Toolkit.Pause
{

    public sealed class ExitGameAfterEvent : Component
    {
        protected override void OnStart() => MainEvents.Instance.ExitGame.Subscribe(static _ => Utilities.Utils.ExitGame(false)).AddTo(this);
    }
}

namespace Zentoria.Toolkit.Utilities
{
}
