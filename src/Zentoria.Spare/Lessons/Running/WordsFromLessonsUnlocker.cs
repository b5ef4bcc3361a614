using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Lessons.Running;

/// <summary>Gives the player the words of lessons that they did not have to take.</summary>
public sealed class WordsFromLessonsUnlocker : TriggerableAction
{
    [Authored] WordLessonData[] _lessons = [];
    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;
    [Authored] JapaneseWordDictionary _dictionary = null!;

    public override void Trigger(SceneObject? source)
    {
        foreach (var lesson in _lessons) lesson.UnlockWords(_dictionary, _wordSavedData, _wordsDueDate);
    }

    public override bool HasNoEffect() => _lessons.Length == 0;
}
