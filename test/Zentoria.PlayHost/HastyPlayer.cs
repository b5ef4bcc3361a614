using System.Security.Cryptography;
using System.Text;
using R3;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Storage;
using Zentoria.Save.Manager;
using Zentoria.Save.Storage;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.Testing;
using Zentoria.World.Positions;

namespace Zentoria.PlayHost;

/// <summary>
/// Lives through a journey as fast as the disk allows, until somebody kills it. Its output tells what it finds, what it is about
/// to write and what is written, for <see cref="Killer"/>.
/// </summary>
sealed class HastyPlayer(int number, string folder, Barrier start)
{
    const string slot = "hasty";
    const double frame = 1 / 60.0;

    static readonly Stream output = Console.OpenStandardOutput();

    static LessonsSavedDataHolder Lessons => Asset<LessonsSavedDataHolder>("saves/lessons");
    static QuestSaveDataHolder Quests => Asset<QuestSaveDataHolder>("saves/quests");
    static HeardTalksSavedDataHolder Talks => Asset<HeardTalksSavedDataHolder>("saves/heardTalks");
    static LearningWordsSaveDataHolder Words => Asset<LearningWordsSaveDataHolder>("dictionary-saves/reviews");
    static PlayerPositionSavedDataHolder Place => Asset<PlayerPositionSavedDataHolder>("saves/position");

    /// <summary>To start the game takes longer than to kill it, so several play in one process, each on files of their own.</summary>
    public static void PlaySideBySide(string folder, int players)
    {
        using var start = new Barrier(players);
        var threads = Enumerable.Range(0, players).Select(x => new Thread(() => new HastyPlayer(x, $"{folder}/{x}", start).Play())).ToList();
        threads.ForEach(static x => x.Start());
        threads.ForEach(static x => x.Join());
    }

    void Play()
    {
        using var app = new App();
        app.PrepareForTest();
        app.Services.Add(TimeProvider.System);
        app.Services.Add<IFiles>(new DeviceFiles(folder));
        ZentoriaGame.AddContent(app);
        SaveStorage.SetCurrent(new ToldStorage(SaveStorage.Current, Tell));
        Tell("found", SaveStorage.Current.ReadSaveSlotContent(slot)?.Files.Select(static x => (x.Path, x.Bytes)) ?? []);
        SceneObject.Instantiate(Asset<Template>("managers/saves"));
        SaveManager.Instance!.LoadSaveSlot(slot);
        Tell($"loaded {Progress()}");
        start.SignalAndWait();

        var dice = new Random();
        var lessons = new Queue<LessonData>(Asset<LessonDataList>("lessons/all").Value.Where(static x => !Lessons.IsLessonFinished(x)));
        var steps = new Queue<(Quest Quest, QuestObjective Step)>(Asset<QuestArrayDataHolder>("quests/all").Value
            .SelectMany(static x => x.GetObjectives().Select(step => (x, step))).Where(static x => !Quests.IsObjectiveCompleted(x.step, x.x)));
        while (lessons.Count > 0 || steps.Count > 0)
        {
            if (dice.Next(4) == 0 && lessons.TryDequeue(out var lesson)) Learn(lesson);
            if (dice.Next(4) == 0 && steps.TryDequeue(out var next)) Quests.CompleteObjective(next.Quest, next.Step, autoSwitchToQuest: true);
            if (dice.Next(2) == 0) Talks.Add($"somewhere/{dice.Next(2000)}");
            if (dice.Next(2) == 0 && Words.Count > 0) Words.NotifySuccess(Words.GetAll().ElementAt(dice.Next(Words.Count)).Key, dice.Next(5) > 0, save: true);
            Place.UpdatePlayerPosition(new(dice.Next(100), dice.Next(100)), "takamatsu", save: true);
            app.RunFrame(frame);
            Tell($"played {Progress()}");
        }
        Tell("finished");
    }

    static void Learn(LessonData lesson)
    {
        if (lesson is WordLessonData words)
            foreach (var word in Asset<JapaneseWordDictionary>("dictionary/words").GetWordsFromLesson(words)) Words.AddNewWord(word.Key, save: false);
        Words.Save();
        Lessons.CompleteLesson(lesson, save: true);
    }

    /// <summary>None of these figures ever becomes smaller.</summary>
    static string Progress() => string.Join(' ',
        Asset<LessonDataList>("lessons/all").Value.Count(static x => Lessons.IsLessonFinished(x)),
        Asset<QuestArrayDataHolder>("quests/all").Value.Sum(static x => x.GetObjectives().Count(step => Quests.IsObjectiveCompleted(step, x))),
        Talks.Heard.Count(), Words.Count, Words.GetAll().Sum(static x => x.HistoryCount));

    void Tell(string what, IEnumerable<(string Path, byte[] Bytes)> files) =>
        Tell($"{what} {string.Join(' ', files.Select(static x => $"{x.Path}={Convert.ToHexString(SHA1.HashData(x.Bytes))}"))}");

    /// <summary>In one piece, so that a line is there whole or not at all.</summary>
    void Tell(string line)
    {
        var bytes = Encoding.UTF8.GetBytes($"{number} {line}\n");
        lock (output) output.Write(bytes);
    }

    sealed class ToldStorage(ISaveStorage inner, Action<string, IEnumerable<(string Path, byte[] Bytes)>> tell) : ISaveStorage
    {
        public bool IsReady => inner.IsReady;

        public void WriteFiles(string saveSlot, IReadOnlyCollection<(string Path, byte[] Bytes)> changes)
        {
            if (changes.Count == 0) return;
            tell("writing", changes);
            inner.WriteFiles(saveSlot, changes);
            tell("written", []);
        }

        public void WriteFile(string saveSlot, string file, byte[] bytes) => WriteFiles(saveSlot, [(file, bytes)]);

        public IReadOnlyList<string> GetSaveSlots() => inner.GetSaveSlots();
        public bool SaveSlotExists(string saveSlot) => inner.SaveSlotExists(saveSlot);
        public bool CreateSaveSlot(string saveSlot) => inner.CreateSaveSlot(saveSlot);
        public bool DeleteSaveSlot(string saveSlot) => inner.DeleteSaveSlot(saveSlot);
        public DateTime GetSaveSlotLastModified(string saveSlot) => inner.GetSaveSlotLastModified(saveSlot);
        public Observable<Unit> OpenSaveSlot(string saveSlot) => inner.OpenSaveSlot(saveSlot);
        public byte[]? ReadFile(string saveSlot, string file) => inner.ReadFile(saveSlot, file);
        public bool FileExists(string saveSlot, string file) => inner.FileExists(saveSlot, file);
        public IReadOnlyList<string> ListFiles(string saveSlot, string folder = "") => inner.ListFiles(saveSlot, folder);
        public bool BackupFile(string saveSlot, string file) => inner.BackupFile(saveSlot, file);
        public SaveSlotContent? ReadSaveSlotContent(string saveSlot) => inner.ReadSaveSlotContent(saveSlot);
        public void ReplaceSaveSlotContent(string saveSlot, SaveSlotContent content) => inner.ReplaceSaveSlotContent(saveSlot, content);
        public byte[]? ReadGlobalFile(string file) => inner.ReadGlobalFile(file);
        public void WriteGlobalFile(string file, byte[] bytes) => inner.WriteGlobalFile(file, bytes);
    }
}
