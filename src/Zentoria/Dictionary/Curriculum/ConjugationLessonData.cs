using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Words;

namespace Zentoria.Dictionary.Curriculum;

/// <summary>Drills forms of words, and unlocks them.</summary>
public sealed class ConjugationLessonData : SingleTopicLessonData, IPrefectureAndGroup
{
    [Authored] ConjugationLessonExerciceData[] _exercices = [];
    [Authored] UnlockableConjugationForm[] _forms = [];
    [Authored] string[] _entryKeysToForceInExercice = [];
    [Authored] string[] _entryKeysToExcludeFromExercices = [];
    [Authored] int _group = 0;

    public ConjugationLessonExerciceData[] Exercices => _exercices;

    /// <summary>What the player knows afterwards.</summary>
    public UnlockableConjugationForm[] Forms => _forms;
    public string[] EntryKeysToForceInExercices => _entryKeysToForceInExercice;
    public string[] EntryKeysToExcludeInExercices => _entryKeysToExcludeFromExercices;
    public int Group => _group;
}

/// <summary>One kind of drill: a word is shown in one form and typed in another.</summary>
/// <param name="NExercices">How many words are drawn beside those that always come.</param>
public sealed record ConjugationLessonExerciceData(UnlockableConjugationForm OriginForm, UnlockableConjugationForm DestinationForm, int NExercices = 2);
