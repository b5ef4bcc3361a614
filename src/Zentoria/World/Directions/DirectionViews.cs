using Zentoria.Engine.World.Components;

namespace Zentoria.World.Directions;

/// <summary>Shows its content only while its owner faces one way.</summary>
public sealed class DirectionalObjectActivator : Component
{
    [Authored] Direction2D _direction = default;
    [Authored] SceneObject _content = null!;

    protected override void OnCreated() =>
        GetInParents<DirectionDataContainer>()!.DirectionProperty.Subscribe(direction => Activate(direction == _direction)).AddTo(this);

    public void Activate(bool activate) => _content.Active = activate;
}

[Requires(typeof(ParticleSystem))]
public sealed class ParticleStarterIfMoving : Component
{
    PersonRenderer? person;

    protected override void OnStart()
    {
        person = GetInParents<PersonRenderer>();
        var particles = Get<ParticleSystem>()!;
        GetInParents<DirectionDataContainer>()!.IsMoving.Subscribe(isMoving =>
        {
            if (isMoving) particles.Play();
            else particles.Stop();
        }).AddTo(this);
    }

    /// <summary>An arched bridge carries the dust, too.</summary>
    protected override void OnLateFrame()
    {
        if (person is not null) Transform.LocalPosition = new Vector3(0, person.Lift, 0);
    }
}
