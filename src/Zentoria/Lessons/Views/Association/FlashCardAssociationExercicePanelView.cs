using Zentoria.Lessons.Exercices;

namespace Zentoria.Lessons.Views.Association;

/// <summary>Words at one side, their cards at the other.</summary>
public sealed class FlashCardAssociationExercicePanelView : LessonExercicePanelView<FlashCardAssociationExercice>
{
    [Authored] AssociationExerciceWordElementDataContainer[] _wordElementsData = [];
    [Authored] AssociationExerciceFlashCardElementDataContainer[] _flashCardData = [];

    public override void Init(FlashCardAssociationExercice exercice)
    {
        for (var i = 0; i < _wordElementsData.Length; i++)
        {
            var isUsed = i < exercice.Entries.Length;
            if (isUsed)
            {
                _wordElementsData[i].SetWord(exercice.Entries[i]);
                _flashCardData[i].SetFlashCard(exercice.GetFlashCard(i), i);
            }
            _wordElementsData[i].Get<AssociationExerciceWordElementView>()!.Show(isUsed);
            _flashCardData[i].Get<AssociationExerciceFlashCardElementView>()!.Show(isUsed);
        }
    }
}
