using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Generation;
using Zentoria.Save.Holders;
using Zentoria.Save.Storage;

namespace Zentoria.Bench;

/// <summary>What the player waits for without a picture: a journey that is opened, a test that is made.</summary>
static class DataBench
{
    const string slot = "bench";
    const int reviewsOfEach = 15;

    static JapaneseWordDictionary Words => Get<JapaneseWordDictionary>("dictionary/words");
    static IEnumerable<BasicSaveData> Holders => Get<SaveDataList>("saves/all").Value.OrderByDescending(static x => x.LoadPriority);

    public static int LoadTables() =>
        Directory.GetFiles(Path.Combine(ContentLibrary.Current.Folder, "tables"), "*.tsv").Sum(static x => TextTable.Load(x).Rows.Count);

    public static void PlayLong()
    {
        SaveStorage.Current.CreateSaveSlot(slot);
        LoadSlot();
        var (lessons, reviews) = (Get<LessonsSavedDataHolder>("saves/lessons"), Get<LearningWordsSaveDataHolder>("dictionary-saves/reviews"));
        foreach (var lesson in Get<LessonDataList>("lessons/all").Value) lessons.CompleteLesson(lesson, save: false);
        foreach (var word in Words.Keys) reviews.AddNewWord(word, save: false);
        for (var i = 0; i < reviewsOfEach; i++)
        {
            ((TestClock)App.Current.Services.Get<TimeProvider>()).Now += TimeSpan.FromDays(400);
            foreach (var word in Words.Keys) reviews.NotifySuccess(word, i % 3 > 0, save: false);
        }
        foreach (var holder in Holders) holder.Save();
    }

    public static void LoadSlot()
    {
        foreach (var holder in Holders) holder.Load(slot);
    }

    /// <summary>The battle that asks most.</summary>
    public static void MakeTest()
    {
        var battle = Get<BattleDataList>("battles/all").Value.MaxBy(static x => x.TestConfig.WordMaxTestedNumber)!;
        var material = Get<ExamMaterial>("exams/material");
        var words = BattleTestGenerationUtils.GetWordsForBattle(battle, Words, material.Forms.GetUnlockedFormsForTest(), material.Reviews);
        _ = new BattleTest(words, battle.TestConfig, material.GetUpTo(battle.Prefecture, battle.GroupMax));
    }

    static T Get<T>(string path) where T : DataAsset => ContentLibrary.Current.Get<T>(path);
}
