using System.Diagnostics;
using Xunit;
using Zentoria.Engine.Storage;
using Zentoria.Save.Holders;
using Zentoria.Save.Storage;

namespace Zentoria.Tests.Save;

public sealed class SerializableWords
{
    public Word[]? W;

    public sealed class Word
    {
        public string? K;
        public long I;
        public long[]? T;
        public bool[]? S;
    }
}

/// <summary>Reviews of words as the game keeps them: fifty words a file.</summary>
public sealed class ReviewedWords : BasicSaveData
{
    public List<SerializableWords.Word> Words { get; } = [];

    public override int LoadPriority => 0;
    public override string ReadSaveFileContent(string slot) => "";
    public override bool SaveFileExists(string slot) => true;
    public override bool CanDisplaySavefeedback() => true;

    protected override void ClearContent() => Words.Clear();

    protected override void LoadProcess(string slot)
    {
        foreach (var file in SaveStorage.Current.ListFiles(slot, "D")) Words.AddRange(SlotFiles.Read<SerializableWords>(slot, file, isBase64: true)!.W!);
    }

    protected override void LoadDefaultData() { }

    protected override void SaveProcess(string slot)
    {
        foreach (var (index, words) in Words.Chunk(50).Index()) SlotFiles.Write(slot, $"D/d_{index}.data", new SerializableWords { W = words }, isBase64: true);
    }

    protected override void BackupSaveWithError(string slot) { }
}

public sealed class LoadingTimeTests : IDisposable
{
    const int words = 1100, reviewsOfEach = 15;

    readonly string folder = Directory.CreateTempSubdirectory("zentoria-load-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void A_long_played_slot_loads_within_200_milliseconds()
    {
        var holders = """<ReviewedWords name="words" />""" + string.Concat(Enumerable.Range(0, 40).Select(static x => $"""<Diary name="d{x}" saveFileName="d{x}" />"""));
        using (var first = new SaveGame(new DeviceFiles(folder), holders)) Play(first);
        var best = TimeSpan.MaxValue;
        for (var i = 0; i < 5; i++)
        {
            using var game = new SaveGame(new DeviceFiles(folder), holders);
            var time = Stopwatch.StartNew();
            game.Manager.Load();
            if (time.Elapsed < best) best = time.Elapsed;
            Assert.Equal(words, game.Get<ReviewedWords>("saves/words").Words.Count);
        }
        Assert.True(best.TotalMilliseconds < 200, $"It takes {best.TotalMilliseconds:0} ms.");
    }

    static void Play(SaveGame game)
    {
        game.Manager.Load();
        game.Get<ReviewedWords>("saves/words").Words.AddRange(Enumerable.Range(0, words).Select(static x => new SerializableWords.Word
        {
            K = $"K{x:00000}", I = 63_850_000_000 + x, T = [.. Enumerable.Range(0, reviewsOfEach).Select(static x => x * 86_400L)], S = [.. Enumerable.Range(0, reviewsOfEach).Select(static x => x % 3 > 0)]
        }));
        foreach (var holder in game.Get<SaveDataList>("saves/all").Value)
        {
            if (holder is Diary diary) diary.Lines.AddRange(Enumerable.Range(0, 50).Select(static x => $"p{x}g{x}"));
            Assert.True(holder.Save());
        }
    }
}
