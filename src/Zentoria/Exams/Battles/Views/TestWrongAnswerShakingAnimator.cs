using Zentoria.Interface.Animators;

namespace Zentoria.Exams.Battles.Views;

[Requires(typeof(ShakingAnimator))]
public sealed class TestWrongAnswerShakingAnimator : Component
{
    protected override void OnStart() => GetInParents<TestDataContainer>()!.LastAnswer.Changes
        .Where(static x => x is { IsCorrect: false }).Subscribe(_ => Get<ShakingAnimator>()!.Animate()).AddTo(this);
}
