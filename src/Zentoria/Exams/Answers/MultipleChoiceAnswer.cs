using Zentoria.Japanese.Model;

namespace Zentoria.Exams.Answers;

/// <param name="choices">In the order in which they are offered.</param>
public class MultipleChoiceAnswer(string[] choices, string correctAnswer) : QuestionAnswer(correctAnswer)
{
    readonly string[] choices = choices;

    public int ChoiceCount => this.choices.Length;

    public string GetChoice(int index) => this.choices[index];

    public bool IsCorrect(int index) => IsCorrect(GetChoice(index));
}

/// <summary>Every choice stands for a word, which can tell more about itself.</summary>
public sealed class MultipleChoiceAnswerWithJapaneseWords(IJapaneseWordWithMeaning[] words, string correctAnswer,
    Func<IJapaneseWordWithMeaning, string> choiceSelector)
    : MultipleChoiceAnswer(Array.ConvertAll(words, new Converter<IJapaneseWordWithMeaning, string>(choiceSelector)), correctAnswer)
{
    readonly IJapaneseWordWithMeaning[] words = words;

    public IJapaneseWordWithMeaning GetWord(int index) => this.words[index];
}
