using Zentoria.Engine.Audio;
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Audio;
using Zentoria.World.Directions;
using Zentoria.World.Walking;
using RaceClock = Zentoria.Toolkit.Clocks.ClockUpdater;

namespace Zentoria.Minigames.Races;

/// <summary>
/// The clock waits for the first step, which nobody takes while still reading, and rests while a menu is open. It goes as fast as the
/// player likes to walk: that option breaks no record.
/// </summary>
[Requires(typeof(RaceClock)), Requires(typeof(AudioSource))]
public sealed class RaceStarter : Component
{
    const string playerTag = "Player";

    [Authored] GameSound _sound = null!;
    [Authored] UIScreenStack _stack = null!;
    [Authored] UIScreenLayer[] _restingLayers = [];

    protected override void OnStart()
    {
        var clock = Get<RaceClock>()!;
        App.Current.Scenes.FindByTag(playerTag)!.Get<DirectionDataContainer>()!.IsMoving.Where(static x => x).Take(1).Subscribe(_ =>
        {
            clock.StartClock();
            Get<AudioSource>()!.PlayGameSound(_sound);
        }).AddTo(this);
        WalkOptions.Instance.WalkSpeed.Property.Subscribe(_ => clock.ChangeRate(WalkOptions.Instance.WalkSpeedMultiplier)).AddTo(this);
        _stack.Stack.CountValue.Subscribe(_ => clock.Enabled = !_stack.HasAnyScreenOfTypes(_restingLayers)).AddTo(this);
    }
}
