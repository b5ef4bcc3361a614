namespace Zentoria.Exams.Battles;

/// <summary>Looking at an answer costs no time.</summary>
public sealed class BattleTimerPauser : Component
{
    readonly SerialDisposable _disposable = new();
    BattleTimer _timer = null!;
    TestDataContainer _testDataContainer = null!;

    protected override void OnCreated()
    {
        _disposable.AddTo(this);
        (_timer, _testDataContainer) = (GetInParents<BattleTimer>()!, GetInParents<TestDataContainer>()!);
    }

    protected override void OnEnabled() => _testDataContainer.LastAnswer.Changes.Subscribe(_ => PauseUntilNextQuestion()).AddToEnabled(this);

    public void PauseTimer(bool pause)
    {
        if (pause) _timer.Pause();
        else _timer.Resume();
    }

    void PauseUntilNextQuestion()
    {
        PauseTimer(true);
        _disposable.Disposable = _testDataContainer.CurrentQuestion.Changes.Take(1).Subscribe(_ => PauseTimer(false));
    }
}
