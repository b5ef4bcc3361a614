namespace Zentoria.Exams;

/// <summary>Tells of every finished test, whatever its screen.</summary>
public sealed class TestEvents : AppWide<TestEvents>
{
    readonly Subject<LanguageTest> onTestFinished = new();

    public Observable<LanguageTest> OnTestFinished => onTestFinished;

    public void FinishTest(LanguageTest test) => onTestFinished.OnNext(test);
}
