using Zentoria.Input.Movement;

namespace Zentoria.Interface.Tutorials;

/// <summary>Ends the tutorial of the stick as soon as the player moves, or at once where there is no stick on the screen.</summary>
public sealed class JoystickTutorialAutoCompleter : TutorialFinisher
{
    const float still = 1e-10f;

    [Authored] Vector2ReactiveVariable _playerDirection = null!;

    protected override void OnCreated()
    {
        if (VirtualControllerOption.Instance.ControllerMode.Value != 0)
        {
            FinishTutorial();
            Object.Destroy();
            return;
        }
        _playerDirection.Property.Changes.Where(static x => x.LengthSquared() >= still).Take(1).Subscribe(_ =>
        {
            FinishTutorial();
            Object.DestroyNow();
        }).AddTo(this);
    }
}
