/*
 * Covers the screen through the shared fader; without a fader nothing happens.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Transitions;

public sealed class ScreenFadeOutTriggerable : TriggerableAction
{
    public override void Trigger(SceneObject? source) => ScreenFader.Instance?.FadeOut();
}
