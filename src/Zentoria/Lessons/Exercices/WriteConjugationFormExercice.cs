using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Statements;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Lessons.Exercices;

/// <summary>A word is shown in one form and typed in another.</summary>
public sealed class WriteConjugationFormExercice : TextAnswerBasedExercice
{
    public readonly JapaneseWord ConjugatedEntryAnswer;
    public readonly JapaneseWord ConjugatedEntryQuestion;
    public readonly DictionaryEntry RelatedEntry;
    public readonly FormRule Rule;

    readonly string meaning;
    readonly string[] rightAnswers;

    public WriteConjugationFormExercice(DictionaryEntry entry, UnlockableConjugationForm originConjugation, UnlockableConjugationForm destinationConjugation)
        : base(destinationConjugation, isSkipable: true)
    {
        RelatedEntry = entry;
        ConjugatedEntryQuestion = GetConjugatedEntry(originConjugation, entry);
        ConjugatedEntryAnswer = GetConjugatedEntry(destinationConjugation, entry);
        rightAnswers = entry.ConjugableEntry!.GetReadings(destinationConjugation.Form, originConjugation.Form);
        Rule = FormRule.Of(entry.ConjugableEntry, originConjugation.Form, destinationConjugation.Form);
        meaning = destinationConjugation.FullText.WithStyle(TextStyle.Conjugation).Bold();
    }

    public override string DescriptionKey => TestDescriptions.Conjugation;
    public string Answer => CorrectAnswer;
    public override string[] RightAnswers => rightAnswers;

    protected override string CorrectAnswer => ConjugatedEntryAnswer.Reading;

    public override string GetDescription(GameTextDictionaryVariable dictionary) => $"{base.GetDescription(dictionary)}<br>{meaning}";

    static JapaneseWord GetConjugatedEntry(UnlockableConjugationForm conjugation, DictionaryEntry entry) =>
        entry.ConjugableEntry?.GetConjugatedWord(conjugation.Form) ?? throw new ArgumentException($"{entry} ({entry.Key}) has no forms.", nameof(entry));
}
