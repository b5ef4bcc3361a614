using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;

namespace Zentoria.Lessons.Running;

/// <summary>Whoever completes a word lesson has met its words, and will review them: those that they skipped much later.</summary>
[Requires(typeof(LessonDataContainer))]
public sealed class WordLessonWordUnlocker : Component
{
    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;
    [Authored] JapaneseWordDictionary _dictionary = null!;

    LessonDataContainer running = null!;

    protected override void OnStart()
    {
        running = Get<LessonDataContainer>()!;
        // At once: the lesson may be left now and finished another day.
        running.OnTopicSkipped.OfType<ILessonTopic, DictionaryEntry>().Subscribe(x => _wordsDueDate.AddKnownWord(x.Key, save: true)).AddTo(this);
        LessonsEvents.Instance.OnLessonFinished.Where(static x => x.Success).Select(static x => x.Lesson).OfType<LessonData, WordLessonData>()
            .Subscribe(Unlock).AddTo(this);
        LessonsEvents.Instance.OnLessonFinished.Where(static x => !x.Success).Select(static x => x.Lesson).OfType<LessonData, WordLessonData>()
            .Subscribe(UnlockSkippedWords).AddTo(this);
    }

    /// <summary>Who leaves a lesson early finds the words that they know beside the others already.</summary>
    void UnlockSkippedWords(WordLessonData lesson)
    {
        foreach (var word in _dictionary.GetWordsFromLesson(lesson).Where(_wordsDueDate.IsUnlocked)) _wordSavedData.UnlockWord(word.Key, save: false);
    }

    void Unlock(WordLessonData lesson)
    {
        if (running.IsWholeLessonSkipped)
            foreach (var word in _dictionary.GetWordsFromLesson(lesson)) _wordsDueDate.AddKnownWord(word.Key, save: false);
        lesson.UnlockWords(_dictionary, _wordSavedData, _wordsDueDate);
    }
}

/// <summary>Whoever completes a conjugation lesson knows its forms.</summary>
public sealed class ConjugationLessonFormUnlocker : Component
{
    [Authored] ConjugationSaveDataHolder _savedData = null!;

    protected override void OnStart() =>
        LessonsEvents.Instance.OnLessonFinished.Where(static x => x.Success).Select(static x => x.Lesson).OfType<LessonData, ConjugationLessonData>()
            .Subscribe(OnLessonFinished).AddTo(this);

    void OnLessonFinished(ConjugationLessonData lesson)
    {
        foreach (var form in lesson.Forms) _savedData.Unlock(form, save: true);
    }
}

static class LessonWords
{
    public static void UnlockWords(this WordLessonData lesson, JapaneseWordDictionary dictionary, WordsSavedDataHolder discoveries,
        LearningWordsSaveDataHolder reviews)
    {
        foreach (var word in dictionary.GetWordsFromLesson(lesson))
        {
            discoveries.UnlockWord(word.Key, save: false);
            reviews.AddNewWord(word.Key, save: false);
        }
        discoveries.Save();
        reviews.Save();
    }
}
