using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;
using Zentoria.World.Directions;
using RaceClock = Zentoria.Toolkit.Clocks.ClockUpdater;

namespace Zentoria.Minigames.Races;

/// <summary>The clock waits for the first step, which nobody takes while still reading.</summary>
[Requires(typeof(RaceClock)), Requires(typeof(AudioSource))]
public sealed class RaceStarter : Component
{
    const string playerTag = "Player";

    [Authored] GameSound _sound = null!;

    protected override void OnStart() => App.Current.Scenes.FindByTag(playerTag)!.Get<DirectionDataContainer>()!.IsMoving.Where(static x => x).Take(1).Subscribe(_ =>
    {
        Get<RaceClock>()!.StartClock();
        Get<AudioSource>()!.PlayGameSound(_sound);
    }).AddTo(this);
}
