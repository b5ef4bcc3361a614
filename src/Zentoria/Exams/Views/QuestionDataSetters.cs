using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Questions;
using Zentoria.Exams.Views.Typing;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Views;

/// <summary>Gives each place of a screen that shows all questions at once its own.</summary>
public sealed class TestQuestionsDataSetter : Component
{
    [Authored] TestQuestionDataContainer[] _questionDataContainers = [];

    protected override void OnStart() => GetInParents<TestDataContainer>()!.CurrentTest.Subscribe(SetQuestions).AddTo(this);

    void SetQuestions(LanguageTest? test)
    {
        for (var i = 0; i < test?.TotalQuestions && i < _questionDataContainers.Length; i++) _questionDataContainers[i].SetValue(test.GetQuestion(i));
    }
}

[Requires(typeof(ReactiveStringDataContainer))]
public sealed class TestMultipleChoiceAnswerDataSetter : Component
{
    [Authored] int _index = 0;

    protected override void OnStart()
    {
        var data = Get<ReactiveStringDataContainer>()!;
        GetInParents<TestQuestionDataContainer>()!.Property.Subscribe(x => data.SetValue(FindChoice(x?.Answer))).AddTo(this);
    }

    /// <summary>A player who knows few words is offered fewer choices.</summary>
    string? FindChoice(QuestionAnswer? answer) => answer is MultipleChoiceAnswer choice && _index < choice.ChoiceCount ? choice.GetChoice(_index) : null;
}

/// <summary>Finds a sentence to show beside the question.</summary>
[Requires(typeof(ExempleSentenceDataContainer))]
[Requires(typeof(DictionaryEntryDataContainer))]
public sealed class ExempleSentenceDataSetterFromTestQuestion : Component
{
    [Authored] ExempleSentencesDictionary _exempleSentences = null!;

    ExempleSentenceDataContainer data = null!;
    DictionaryEntryDataContainer dictionaryEntryData = null!;

    protected override void OnCreated()
    {
        (data, dictionaryEntryData) = (Get<ExempleSentenceDataContainer>()!, Get<DictionaryEntryDataContainer>()!);
        GetInParents<TestDataContainer>()!.CurrentQuestion.Subscribe(Refresh).AddTo(this);
    }

    void Refresh(TestQuestion? question)
    {
        var entry = question?.Topic as DictionaryEntry;
        data.SetValue(question is IExempleSentence { ExempleSentence: var sentence } ? sentence : FindSentence(question, entry));
        dictionaryEntryData.SetValue(entry);
    }

    /// <summary>Rather one with the form that was asked for, and none in which the word is read otherwise than in the answer: 七 in 七時.</summary>
    ExempleSentence? FindSentence(TestQuestion? question, DictionaryEntry? entry)
    {
        if (entry is null) return null;
        var inForm = question is IConjugationFormData { ConjugationFormData: var form }
            ? _exempleSentences.GetRandomExempleSentence(entry.Key, onlyUnlocked: true, entry.InForm(form))
            : null;
        return inForm ?? _exempleSentences.GetExempleSentences(entry.Key, onlyUnlocked: true)?.Where(x => x.Sentence.Shows(entry)).PickOneRandomElement();
    }
}

/// <summary>All kana for who wants them, and for an answer that is too long for the small keyboard.</summary>
public sealed class TestFullKanaKeyboardSwitcher : Component
{
    [Authored] SceneObject _testKanaKeyboard = null!;
    [Authored] SceneObject _fullKanaKeyboard = null!;

    protected override void OnEnabled()
    {
        if (GetInParents<VirtualKanaKeyboardKeysInitialiser>() is { } keys) keys.NeedsAllKana.Subscribe(Show).AddToEnabled(this);
        else Show(needsAllKana: false);
    }

    void Show(bool needsAllKana)
    {
        var isFull = needsAllKana || GameOptions.Instance.FullKanaKeyboardForTest.Value;
        _fullKanaKeyboard.Active = isFull;
        _testKanaKeyboard.Active = !isFull;
    }
}
