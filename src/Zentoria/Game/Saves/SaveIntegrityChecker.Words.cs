using Zentoria.Dictionary.Review;

namespace Zentoria.Game.Saves;

/// <summary>Words are learnt in lessons: what lessons taught is there to be reviewed.</summary>
public sealed partial class SaveIntegrityChecker
{
    void LessonsIntegrity(string slot)
    {
        if (_lessonsSaved.ReadData(slot) is not { } record) return;
        var (completed, running) = (record.C ?? [], record.R ?? []);
        var knownCompleted = Array.FindAll(completed, _lessons.Exists);
        var knownRunning = Array.FindAll(running, x => _lessons.Exists(x.K ?? ""));
        if (knownCompleted.Length + knownRunning.Length < completed.Length + running.Length)
            _lessonsSaved.WriteData(slot, new() { C = knownCompleted, R = knownRunning });
    }

    void WordsIntegrityCheck(string slot)
    {
        foreach (var (file, record) in _wordsDueDateSaved.ReadData(slot) ?? [])
        {
            if (record?.W is not { } saved) continue;
            var known = Array.FindAll(saved, static x => LearningWordsSaveDataHolder.IsImpactedByDueDate(x.K ?? ""));
            known = Array.FindAll(known, x => _wordDictionary.Get(x.K!) is not null);
            if (known.Length < saved.Length) _wordsDueDateSaved.WriteData(slot, file, new SerializableWordsDueDateSaveData { W = known });
        }
    }

    void WordsFromLessonIntegrityCheck(string slot)
    {
        if (_lessonsSaved.ReadData(slot)?.C is not { Length: > 0 } completed) return;
        var taught = _wordDictionary.GetWordsKeysFromLessons(completed);
        var reviewed = ReviewedWords(slot);
        var missing = taught.Where(x => LearningWordsSaveDataHolder.IsImpactedByDueDate(x) && !reviewed.Contains(x)).ToArray();
        if (missing.Length == 0) return;

        _wordsDueDateSaved.Load(slot);
        foreach (var word in missing) _wordsDueDateSaved.AddNewWord(word, save: false);
        _wordsDueDateSaved.Save();
    }

    HashSet<string> ReviewedWords(string slot) =>
        [.. (_wordsDueDateSaved.ReadData(slot) ?? []).Values.SelectMany(static x => x?.W ?? []).Select(static x => x.K ?? "")];
}
