using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Review;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Game.Places;

namespace Zentoria.Game.Saves;

/// <summary>
/// A file that is lost, with no copy to take its place, is made anew from what the others tell: whoever has come to a place has
/// done what leads there.
/// </summary>
public sealed partial class SaveIntegrityChecker
{
    void RecoverLostFiles(string slot)
    {
        // Nobody comes anywhere without having learnt something: a slot without words has only just begun.
        if (ReviewedWords(slot) is not { Count: > 0 } words) return;
        var done = PlacesBehindThePlayer(slot);
        RecoverLessons(slot, words, done);
        if (done.Length == 0) return;
        if (_questSavedData.ReadData(slot) is null)
            _questSavedData.WriteData(slot,
                new() { C = [.. done.SelectMany(static x => x.Quests).Where(static x => !x.IsOptional).Select(static x => x.Key)] });
        if (_featureSavedData.ReadData(slot) is null)
            _featureSavedData.WriteData(slot,
                new() { F = [.. done.SelectMany(static x => x.Features).Where(static x => !x.IsOptional).Select(static x => x.Key)] });
        // Whoever never won a battle has no such file; only a damaged one tells of victories.
        if (_battleSavedData.SaveFileExists(slot) && _battleSavedData.ReadBattles(slot).Length == 0)
            _battleSavedData.WriteData(slot,
                new() { B = [.. done.SelectMany(static x => x.Battles).Where(static x => !x.IsOptional)
                    .Select(static x => new SerializableBattleData { K = x.Key, S = BattleData.DefaultScore })] });
    }

    void RecoverLessons(string slot, HashSet<string> words, LocationData[] done)
    {
        // The copy that took the place of a lost file may be older than the words.
        var record = _lessonsSaved.ReadData(slot);
        var learnt = record?.C ?? [];
        var lost = Array.FindAll(_lessons.Value, x => !learnt.Contains(x.Key) && WasTaken(x));
        if (lost.Length == 0) return;
        _lessonsSaved.WriteData(slot, new()
        {
            C = [.. learnt, .. lost.Select(static x => x.Key)],
            R = Array.FindAll(record?.R ?? [], x => !Array.Exists(lost, lesson => lesson.Key == x.K)),
        });

        bool WasTaken(LessonData lesson) =>
            record is null && done.Any(x => x.Lessons.Contains(lesson)) || lesson is WordLessonData taught && KnowsAll(taught, words);
    }

    LocationData[] PlacesBehindThePlayer(string slot)
    {
        var found = _locationsSaved.ReadData(slot)?.L ?? [];
        var present = _sceneSavedData.ReadData(slot)?.Scene ?? "";
        LocationData[] way = [.. _locationsData.GetOrderedLocation()];
        return way[..Math.Max(0, Array.FindLastIndex(way, x => found.Contains(x.Key) || x.IsRelatatedToScene(present)))];
    }

    bool KnowsAll(WordLessonData lesson, HashSet<string> words)
    {
        var taught = _wordDictionary.GetWordsFromLesson(lesson).Where(static x => LearningWordsSaveDataHolder.IsImpactedByDueDate(x.Key)).ToArray();
        return taught.Length > 0 && taught.All(x => words.Contains(x.Key));
    }
}
