using Zentoria.Interface.Animators;

namespace Zentoria.Exams.Battles.Views;

/// <summary>After a mistake the right answer takes the place of the keyboard.</summary>
public sealed class BattleOpenQuestionAnswerDisplayer : Component
{
    [Authored] SceneObject _answerContainer = null!;
    [Authored] SceneObject _keyboardContainer = null!;
    [Authored] BasicAnimator[] _answerAnimations = [];

    protected override void OnEnabled()
    {
        var test = GetInParents<TestDataContainer>()!;
        test.LastAnswer.Changes.Where(static x => x is { DisplayResult: true }).Subscribe(_ => ShowAnswer()).AddToEnabled(this);
        test.CurrentQuestion.Subscribe(_ => ShowQuestion()).AddToEnabled(this);
    }

    public void ShowAnswer()
    {
        Turn(toAnswer: true);
        foreach (var animator in _answerAnimations) animator.Animate();
    }

    public void ShowQuestion() => Turn(toAnswer: false);

    void Turn(bool toAnswer)
    {
        _answerContainer.Active = toAnswer;
        _keyboardContainer.Active = !toAnswer;
    }
}
