using System.Globalization;
using Zentoria.Dictionary.Words;
using Zentoria.Save.Format;
using Zentoria.Save.Holders;
using Zentoria.Save.Storage;
using Zentoria.Toolkit.Analytics;

namespace Zentoria.Dictionary.Review;

/// <summary>
/// How well the player knows each word, and when it is due again. Words are kept in files of fifty, of which only those are
/// written that have changed.
/// </summary>
public sealed partial class LearningWordsSaveDataHolder : BasicSaveData
{
    public const int MaxWordsPerFile = 50;
    public const string WordsFolder = "D";
    public const string DailyTrackingFile = "wdt.data";
    public const string FileNamePrefix = "d_";
    public const string FileNameExtension = ".data";

    const int notLearnable = -1;

    [Authored] SRSData _srsData = null!;
    [Authored] JapaneseWordDictionary _wordDictionary = null!;
    [Authored] bool _isEncrypted = true;
    [Authored] int _loadPriority = 0;

    readonly OrderedDictionary<string, WordToLearn> words = [];
    readonly Dictionary<int, HashSet<WordToLearn>> wordsClusteredDict = [];
    /// <summary>Changed since the slot was opened. They stay here when they are saved: the disk may still refuse them at the end of the frame.</summary>
    readonly List<int> dirtyFiles = [];
    readonly Subject<string> onDueDateChanged = new();
    readonly Subject<Unit> initDone = new();

    /// <summary>Keys of words that are new or were reviewed.</summary>
    public Observable<string> OnDueDateChanged => onDueDateChanged;
    public Observable<Unit> InitDone => initDone;
    public int Count => words.Count;
    public int TotalLearnableWords => _wordDictionary.Keys.Count(IsImpactedByDueDate);

    public override int LoadPriority => _loadPriority;

    /// <summary>Bonus words are only met, never learnt.</summary>
    public static bool IsImpactedByDueDate(string key) => GetIndex(key) >= 0;

    public override bool CanDisplaySavefeedback() => true;

    public override bool SaveFileExists(string slot) => ListWordFiles(slot).Any();

    public override string ReadSaveFileContent(string slot) => ReadData(slot) is { } files
        ? string.Join('\n', files.Select(static x => $"{x.Key}\n{(x.Value is null ? "null" : JsonFileHelper.Serialize(x.Value))}"))
        : "null";

    /// <summary>The word files of any slot; nothing without one. The holder itself does not change.</summary>
    public Dictionary<string, SerializableWordsDueDateSaveData?>? ReadData(string slot) =>
        ListWordFiles(slot).ToDictionary(static x => x,
            x => SlotFiles.Read<SerializableWordsDueDateSaveData>(slot, x, _isEncrypted)) is { Count: > 0 } files ? files : null;

    public void WriteData(string slot, string file, object record) => SlotFiles.Write(slot, file, record, _isEncrypted);

    public HashSet<string> GetWordLearnedKeys() => [.. words.Keys];

    public IReadOnlyCollection<WordToLearn> GetAll() => words.Values;

    public WordToLearn? Get(string key) => words.GetValueOrDefault(key);

    public bool IsUnlocked(string key) => words.ContainsKey(key);

    public bool IsUnlocked(DictionaryEntry entry) => IsUnlocked(entry.Key);

    public void AddNewWord(string key, bool save) => AddWord(key, static (key, srs) => new WordToLearn(key, srs), save);

    /// <summary>Whoever says that they know a word is asked in some weeks.</summary>
    public void AddKnownWord(string key, bool save) => AddWord(key, WordToLearn.KnownBefore, save);

    void AddWord(string key, Func<string, SRSData, WordToLearn> make, bool save)
    {
        if (IsUnlocked(key) || !IsImpactedByDueDate(key)) return;
        Add(make(key, _srsData));
        MarkAsDirty(key);
        if (save) Save();
        onDueDateChanged.OnNext(key);
    }

    /// <summary>One review of a word; it counts when the word is due.</summary>
    public void NotifySuccess(string key, bool isSuccess, bool save)
    {
        AddNewWord(key, save: false);
        if (Get(key) is not { } word) return;
        openAnswers.Remove(key);
        var isAccepted = word.AddReview(isSuccess);
        MarkAsDirty(key);
        if (!isAccepted) return;
        onDueDateChanged.OnNext(key);
        if (save) Save();
    }

    public void RemoveWord(string key, bool save)
    {
        if (Get(key) is not { } word) return;
        words.Remove(key);
        wordsClusteredDict[GetIndex(key)].Remove(word);
        MarkAsDirty(key);
        if (save) Save();
    }

    protected override void ClearContent()
    {
        words.Clear();
        wordsClusteredDict.Clear();
        dirtyFiles.Clear();
        openAnswers.Clear();
    }

    protected override void LoadDefaultData() => ClearContent();

    protected override void LoadProcess(string slot)
    {
        foreach (var file in ListWordFiles(slot)) LoadWords(slot, file);
        LoadDailyData(slot);
        initDone.OnNext(Unit.Default);
    }

    protected override void SaveProcess(string slot)
    {
        foreach (var index in dirtyFiles)
        {
            var words = wordsClusteredDict[index].Select(static x => x.ToSerializableData());
            WriteData(slot, $"{WordsFolder}/{FileNamePrefix}{index}{FileNameExtension}", new SerializableWordsDueDateSaveData { W = [.. words] });
        }
        WriteDailyData(slot);
    }

    internal override bool Owns(string file) => file == DailyTrackingFile || file.StartsWith(WordsFolder + "/", StringComparison.Ordinal);

    internal override bool CanRead(string file, byte[] bytes) => file == DailyTrackingFile
        ? JsonFileHelper.CanLoad<SerializableDailyCheckData>(bytes, _isEncrypted)
        : JsonFileHelper.CanLoad<SerializableWordsDueDateSaveData>(bytes, _isEncrypted);

    internal override void WarmUp()
    {
        JsonFileHelper.WarmUp(new SerializableDailyCheckData(), _isEncrypted);
        JsonFileHelper.WarmUp(new SerializableWordsDueDateSaveData(), _isEncrypted);
    }

    protected override void BackupSaveWithError(string slot)
    {
        foreach (var file in ListWordFiles(slot).Append(DailyTrackingFile)) SlotFiles.KeepCopy(slot, file);
    }

    /// <summary>A damaged file must not cost the words of the others; a copy of it is kept before it is written again.</summary>
    void LoadWords(string slot, string file)
    {
        try
        {
            var records = SlotFiles.Read<SerializableWordsDueDateSaveData>(slot, file, _isEncrypted)?.W ?? [];
            var damaged = records.Count(x => !TryAdd(x));
            if (damaged > 0) throw new InvalidDataException($"{damaged} of its {records.Length} words are damaged");
        }
        catch (Exception error)
        {
            SlotFiles.KeepCopy(slot, file);
            Log.Error($"The reviews in {file} of the save slot {slot} were not all loaded: {error.Message}");
            AnalyticsManager.CurrentPlatform.LogEvent("Error_LearningWordsDataLoading");
        }
    }

    /// <summary>Whoever knows a word keeps it: without dates that can be, it begins anew.</summary>
    bool TryAdd(SerializableWordWithDueDate record)
    {
        try
        {
            Add(WordToLearn.FromSerializableData(record, _srsData));
            return true;
        }
        catch (ArgumentOutOfRangeException)
        {
            Add(new WordToLearn(record.K ?? "", _srsData));
            return false;
        }
    }

    void Add(WordToLearn word)
    {
        var index = GetIndex(word.Key);
        if (index == notLearnable) return;
        if (!wordsClusteredDict.TryGetValue(index, out var cluster)) wordsClusteredDict.Add(index, cluster = []);
        if (Get(word.Key) is { } older) cluster.Remove(older);
        cluster.Add(word);
        words[word.Key] = word;
    }

    void MarkAsDirty(string key)
    {
        if (GetIndex(key) is var index && !dirtyFiles.Contains(index)) dirtyFiles.Add(index);
    }

    static IEnumerable<string> ListWordFiles(string slot) =>
        SaveStorage.Current.ListFiles(slot, WordsFolder).Where(static x => x.EndsWith(FileNameExtension, StringComparison.Ordinal));

    /// <summary>The file of a word.</summary>
    static int GetIndex(string key) =>
        int.TryParse(key.Replace("K", ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number / MaxWordsPerFile : notLearnable;
}
