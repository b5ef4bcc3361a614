using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Lessons.Exercices;

namespace Zentoria.Lessons.Views.Typing;

[Requires(typeof(DictionaryEntryDataContainer))]
public sealed class WriteReadingExercicePanelView : LessonExercicePanelView<WriteEntryReadingExercice>
{
    [Authored] VirtualKanaKeyboardKeysInitialiser _keyboardInit = null!;

    public override void Init(WriteEntryReadingExercice exercice)
    {
        Get<DictionaryEntryDataContainer>()!.SetValue(exercice.Entry, forceNotify: true);
        _keyboardInit.Init(exercice.GetCorrectAnswer());
    }
}

[Requires(typeof(DictionaryEntryDataContainer))]
public sealed class WriteConjugationExercicePanelView : LessonExercicePanelView<WriteConjugationFormExercice>
{
    [Authored] Text _originFormText = null!;
    [Authored] VirtualKanaKeyboardKeysInitialiser _keyboardInit = null!;
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    public override void Init(WriteConjugationFormExercice exercice)
    {
        Get<DictionaryEntryDataContainer>()!.SetValue(exercice.RelatedEntry);
        _originFormText.Value = exercice.ConjugatedEntryQuestion.ToDisplayString(_furiganaSaveData.ShouldHaveFurigana(exercice.RelatedEntry), isSecondaryFurigana: false);
        _keyboardInit.Init(exercice.Answer);
    }
}
