namespace Zentoria.Interface.Animators;

public sealed class ContinuousRotator : Component
{
    [Authored] float _degreePerSecond = 0;

    protected override void OnFrame() => Transform.LocalRotation += _degreePerSecond * App.Current.Time.DeltaTime;
}
