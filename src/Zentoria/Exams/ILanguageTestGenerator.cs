namespace Zentoria.Exams;

/// <summary>Makes a test when the player asks for one.</summary>
public interface ILanguageTestGenerator
{
    LanguageTest? GenerateTest();
}

/// <summary>The test that one screen prepares for another.</summary>
public sealed class LanguageTestVariable : RuntimeVariable<LanguageTest?>;

public sealed class TestQuestionDataContainer : ReactivePropertyDataContainer<TestQuestion?>;
