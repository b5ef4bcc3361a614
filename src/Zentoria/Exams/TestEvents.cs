namespace Zentoria.Exams;

/// <summary>Tells of every finished test, whatever its screen.</summary>
public sealed class TestEvents
{
    static readonly AppLocal<TestEvents> instance = new(static () => new TestEvents());

    readonly Subject<LanguageTest> onTestFinished = new();

    public static TestEvents Instance => instance.Value;

    public Observable<LanguageTest> OnTestFinished => onTestFinished;

    public void FinishTest(LanguageTest test) => onTestFinished.OnNext(test);
}
