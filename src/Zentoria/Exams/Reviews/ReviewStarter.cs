using Zentoria.Exams.Generation;
using Zentoria.Interface.Screens;

namespace Zentoria.Exams.Reviews;

/// <summary>Begins a review for who asks for one in the middle of the road, and tells when the player is back.</summary>
public sealed class ReviewStarter : Component
{
    [Authored] ExamMaterial _material = null!;
    [Authored] LanguageTestVariable _currentTest = null!;
    [Authored] UIScreen _testScreen = null!;
    [Authored] UIScreenStack _stack = null!;

    readonly SerialDisposable finished = new();
    readonly SerialDisposable back = new();
    bool isAnswered;

    protected override void OnCreated()
    {
        finished.AddTo(this);
        back.AddTo(this);
    }

    /// <param name="whenBack">Told, once all screens are closed again, whether all was answered.</param>
    public void Begin(int words, Action<bool> whenBack)
    {
        isAnswered = false;
        _currentTest.SetValue(SmartTestGenerationUtils.GenerateQuickTest(_material, words));
        finished.Disposable = TestEvents.Instance.OnTestFinished.Subscribe(x => isAnswered = x.AreAllQuestionsAnswered());
        _testScreen.Open();
        back.Disposable = Observable.EveryUpdate().Where(_ => _stack.IsEmpty).Take(1).Subscribe(_ =>
        {
            finished.Disposable = null;
            whenBack(isAnswered);
        });
    }
}
