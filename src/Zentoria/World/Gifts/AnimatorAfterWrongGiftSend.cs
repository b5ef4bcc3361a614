using Zentoria.Interface.Animators;

namespace Zentoria.World.Gifts;

[Requires(typeof(BasicAnimator))]
public sealed class AnimatorAfterWrongGiftSend : Component
{
    [Authored] NPCGiftSaveData _savedData = null!;

    BasicAnimator animator = null!;

    protected override void OnCreated() => animator = Get<BasicAnimator>()!;

    protected override void OnEnabled() => _savedData.OnGiftDone.Where(static x => !x.Accepted).Subscribe(_ => animator.Animate()).AddToEnabled(this);
}
