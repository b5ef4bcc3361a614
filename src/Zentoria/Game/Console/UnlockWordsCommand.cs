using System.Globalization;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Toolkit.Console;

namespace Zentoria.Game.Console;

public sealed class UnlockWordsCommand : ConsoleCommand
{
    const string prefectureArg = "p";
    const string groupArg = "g";
    const string all = "all";

    [Authored] WordsSavedDataHolder _saveWordData = null!;
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;
    [Authored] LessonDataList _gameLessons = null!;
    [Authored] JapaneseWordDictionary _dictionary = null!;

    public override string Help =>
        "Unlock the given words. Can unlock words per key, prefecture or group.\n" +
        $"To unlock a specific word: {CommandWord} wordKey\n" +
        $"To unlock all the words from a prefecture: {CommandWord} p pIndex\n" +
        $"To unlock all the words from a group inside a prefecture: {CommandWord} p pIndex g gIndex\n" +
        $"To unlock all the words of the game: {CommandWord} all\n";

    public override int Process(string[] args) => args switch
    {
        [] or [prefectureArg] => ConsoleResult.MissingArgument,
        [all, ..] => Unlock(_gameLessons.Value.OfType<WordLessonData>().SelectMany(_dictionary.GetWordsFromLesson)),
        [prefectureArg, var prefecture, groupArg, var group, ..] => UnlockPrefecture(prefecture, group),
        [prefectureArg, var prefecture, ..] => UnlockPrefecture(prefecture),
        [var key, ..] => _dictionary.Get(key) is { } word ? Unlock([word]) : ConsoleResult.BadArgument,
    };

    int UnlockPrefecture(params string[] prefectureAndGroup)
    {
        if (!prefectureAndGroup.All(static x => int.TryParse(x, CultureInfo.InvariantCulture, out _))) return ConsoleResult.BadArgument;
        var numbers = Array.ConvertAll(prefectureAndGroup, static x => int.Parse(x, CultureInfo.InvariantCulture));
        return Unlock(_dictionary.GetAllWordsFromPrefecture(numbers[0], numbers[1..]));
    }

    int Unlock(IEnumerable<DictionaryEntry> words)
    {
        foreach (var word in words)
        {
            _saveWordData.UnlockWord(word.Key, save: false);
            _wordsDueDate.AddNewWord(word.Key, save: false);
        }
        _saveWordData.Save();
        _wordsDueDate.Save();
        return ConsoleResult.Done;
    }
}
