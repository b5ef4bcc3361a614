using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Sound;

/// <summary>Is still heard when its object is gone, such as a door into another scene.</summary>
public sealed class LastingSound : TriggerableAction
{
    [Authored] GameSound _sound = null!;

    public override void Trigger(SceneObject? source) => LastingSoundPlayer.Instance?.PlaySound(_sound);
}
