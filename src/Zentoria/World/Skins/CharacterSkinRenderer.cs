using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.People;
using Zentoria.World.Directions;

namespace Zentoria.World.Skins;

/// <summary>
/// Shows the skin held above it as a person of the world, in the step and facing of its walk. All layers together are one
/// picture, made anew when the looks change.
/// </summary>
[Requires(typeof(PersonRenderer))]
public sealed class CharacterSkinRenderer : Component
{
    PersonRenderer person = null!;
    PersonLook? ownLook;
    bool isNobody;

    protected override void OnCreated()
    {
        person = Get<PersonRenderer>()!;
        GetInParents<CharacterSkinDataContainer>()?.Property
            .Select(static skin => skin?.Looks ?? Observable.Return<CharacterSkin>(null!)).Switch().Subscribe(Show).AddTo(this);
    }

    protected override void OnStart()
    {
        var animator = GetInParents<WalkAnimator>()!;
        animator.FrameProperty.Subscribe(frame => person.Step = WalkAnimator.StepAt(frame)).AddTo(this);
        animator.DirectionProperty.Subscribe(direction => person.Facing = direction.ToFacing()).AddTo(this);
    }

    void Show(CharacterSkin? skin)
    {
        // A colour that is being chosen passes through many others.
        if (ownLook is not null) WorldSystem.Instance.Sprites.Forget(ownLook);
        if (skin is not null) person.Look = ownLook = skin.ToLook();
        // One who is hidden for another reason stays so.
        if (skin is null != isNobody) person.Enabled = isNobody;
        isNobody = skin is null;
    }
}
