using Zentoria.Exams.Answers;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Readings;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Generation;

static class Choices
{
    /// <summary>The right choice among as many wrong ones as are wanted, in random order.</summary>
    public static string[] Complete(List<string> wrong, int wanted, string right)
    {
        string[] choices = [.. wrong.Count > wanted ? wrong.PickNRandomElements(wanted) : wrong, right];
        choices.Shuffle();
        return choices;
    }
}

static class Orderings
{
    const int maxLength = 4;
    const int maxSamples = 24;

    /// <summary>All orderings of a short text, some of a long one: their number explodes.</summary>
    public static IEnumerable<string> Of(string text) => text.Length <= maxLength
        ? StringOperations.PermutationsWithout(text, static _ => false)
        : Enumerable.Range(0, maxSamples).Select(_ =>
        {
            var characters = text.ToCharArray();
            characters.Shuffle();
            return new string(characters);
        });
}

/// <summary>The reading of a word among wrong ones that resemble it.</summary>
static class ReadingChoices
{
    public static MultipleChoiceAnswer For(int numberOfAnswers, IJapaneseWordWithMeaning word, IReadOnlySet<char> kanaPool)
    {
        var wrong = FakeReadingGenerator.GetSimilarFakeReadings(word.Furigana, word.Reading, numberOfAnswers, kanaPool, includeWordReadingInResult: false);
        wrong.RemoveAll(x => word.GetReadings().Contains(x));
        return new MultipleChoiceAnswer(Choices.Complete(wrong, numberOfAnswers - 1, word.Reading), word.Reading);
    }
}
