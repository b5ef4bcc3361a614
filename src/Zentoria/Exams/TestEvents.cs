namespace Zentoria.Exams;

/// <summary>Tells of every finished test, whatever its screen.</summary>
public sealed class TestEvents
{
    static readonly AppLocal<TestEvents> instance = new(static () => new TestEvents());

    readonly Subject<LanguageTest> _onTestFinished = new();

    public static TestEvents Instance => instance.Value;

    public Observable<LanguageTest> OnTestFinished => _onTestFinished;

    public void FinishTest(LanguageTest test) => _onTestFinished.OnNext(test);
}
