using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Exams.Views.Typing;
using Zentoria.Japanese.Model;
using Zentoria.Lessons.Exercices;

namespace Zentoria.Lessons.Views.Typing;

[Requires(typeof(DictionaryEntryDataContainer))]
public sealed class WriteReadingExercicePanelView : LessonExercicePanelView<WriteEntryReadingExercice>
{
    public override void Init(WriteEntryReadingExercice exercice) => Get<DictionaryEntryDataContainer>()!.SetValue(exercice.Entry, forceNotify: true);
}

/// <summary>Makes the keyboard beside it ready for the word above.</summary>
[Requires(typeof(VirtualKanaKeyboardKeysInitialiser))]
public sealed class DictionaryEntryBasedVirtualKeyboardInitializer : Component
{
    protected override void OnCreated() => GetInParents<DictionaryEntryDataContainer>()!.Property.Subscribe(x =>
    {
        if (x is not null) Get<VirtualKanaKeyboardKeysInitialiser>()!.Init(((IReading)x.Word).GetReadings());
    }).AddTo(this);
}

[Requires(typeof(DictionaryEntryDataContainer))]
public sealed class WriteConjugationExercicePanelView : LessonExercicePanelView<WriteConjugationFormExercice>, IMistakeExplainer
{
    [Authored] Text _originFormText = null!;
    [Authored] VirtualKanaKeyboardKeysInitialiser _keyboardInit = null!;
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    public override void Init(WriteConjugationFormExercice exercice)
    {
        Get<DictionaryEntryDataContainer>()!.SetValue(exercice.RelatedEntry);
        _originFormText.Value =
            exercice.ConjugatedEntryQuestion.ToDisplayString(_furiganaSaveData.ShouldHaveFurigana(exercice.RelatedEntry), isSecondaryFurigana: false);
        _keyboardInit.Init(exercice.RightAnswers);
    }

    public string? Explain(string answer) => (_data.CurrentExercice.Value as WriteConjugationFormExercice)?.Rule.Explain(answer);
}
