/*
 * Quits the game when the shared exit event is raised.
 */
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Pause;

public sealed class ExitGameAfterEvent : Component
{
    protected override void OnStart() => MainEvents.Instance.ExitGame.Subscribe(static _ => Utils.ExitGame(false)).AddTo(this);
}
