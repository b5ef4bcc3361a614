namespace Zentoria.Exams.Battles;

/// <summary>Looking at an answer costs no time.</summary>
public sealed class BattleTimerPauser : Component
{
    readonly SerialDisposable disposable = new();
    BattleTimer timer = null!;
    TestDataContainer testDataContainer = null!;

    protected override void OnCreated()
    {
        disposable.AddTo(this);
        (timer, testDataContainer) = (GetInParents<BattleTimer>()!, GetInParents<TestDataContainer>()!);
    }

    protected override void OnEnabled() => testDataContainer.LastAnswer.Changes.Subscribe(_ => PauseUntilNextQuestion()).AddToEnabled(this);

    public void PauseTimer(bool pause)
    {
        if (pause) timer.Pause();
        else timer.Resume();
    }

    void PauseUntilNextQuestion()
    {
        PauseTimer(true);
        disposable.Disposable = testDataContainer.CurrentQuestion.Changes.Take(1).Subscribe(_ => PauseTimer(false));
    }
}
