using R3;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Storage;
using Zentoria.Save.Holders;
using Zentoria.Save.Manager;
using Zentoria.Save.Versioning;
using Zentoria.Toolkit.Errors;

namespace Zentoria.Tests.Save;

/// <summary>The running game as far as its saves go. Start another one on the same files to see what the first has left.</summary>
public sealed class SaveGame : IDisposable
{
    public const string Root = "/data/Save";

    /// <summary>Holders that need tables, quests or actions, which this game lacks.</summary>
    static readonly string[] needOtherContent = ["dictionary-saves/", "cloud-saves/", "input/"];

    readonly string folder = Directory.CreateTempSubdirectory("zentoria-saves-").FullName;
    readonly ContentLibrary content;

    /// <param name="holders">The holders of the save list, as content; without them those of the game.</param>
    public SaveGame(IFiles? files = null, string? holders = null)
    {
        App.PrepareForTest();
        if (files != null) App.Services.Add(files);
        Directory.CreateDirectory(Path.Combine(folder, "assets"));
        Directory.CreateDirectory(Path.Combine(folder, "templates"));
        if (holders == null) CopyAssetsOfTheGame();
        else File.WriteAllText(Path.Combine(folder, "assets", "saves.xml"),
            $"""<Assets>{holders}<SaveDataList name="all"><value>{string.Join(' ', Names(holders))}</value></SaveDataList></Assets>""");
        File.WriteAllText(Path.Combine(folder, "assets", "steps.xml"), """<Assets><Migrations name="versioning" /><Repairs name="checker" /></Assets>""");
        var cloud = holders?.Contains("name=\"cloud\"") == true ? """cloudSaveData="saves/cloud" """ : "";
        File.WriteAllText(Path.Combine(folder, "templates", "manager.xml"), $"""
            <Template><Object name="Saves"><SaveManager saveList="saves/all" versioning="steps/versioning" integrityChecker="steps/checker" {cloud}/></Object></Template>
            """);
        File.WriteAllText(Path.Combine(folder, "templates", "recorder.xml"), """
            <Template><Object name="Time"><GameTimeRecorder autoSave="true" saveData="saves/duration" playSessionSavedData="saves/dailySessions" /></Object></Template>
            """);
        App.Services.Add(content = new ContentLibrary(folder, typeof(SaveManager).Assembly, SpareBlocks.Assembly, typeof(SaveGame).Assembly));
        ErrorManager.Instance.OnError.Subscribe(Errors.Add);
        BasicSaveData.LoadExceptionObservable.Subscribe(x => LoadErrors.Add($"{x.Holder.Name}: {x.Error.Message}"));
        BasicSaveData.SaveExceptionObservable.Subscribe(x => SaveErrors.Add($"{x.Holder.Name}: {x.Error.Message}"));
        Add("manager");
        if (content.Problems.Count > 0) throw content.Problems[0];
    }

    public App App { get; } = new();
    public IFiles Files => App.Services.Get<IFiles>();
    public TestClock Clock => (TestClock)App.Services.Get<TimeProvider>();
    public SaveManager Manager => SaveManager.Instance!;
    public Migrations Versioning => Get<Migrations>("steps/versioning");
    public Repairs Checker => Get<Repairs>("steps/checker");
    public List<IError> Errors { get; } = [];
    public List<string> LoadErrors { get; } = [];
    public List<string> SaveErrors { get; } = [];

    public T Get<T>(string asset) where T : DataAsset => content.Get<T>(asset);

    public SceneObject Add(string template) => SceneObject.Instantiate(content.Get<Template>(template));

    public void Seconds(double seconds)
    {
        for (var i = 0; i < seconds * 10; i++) App.RunFrame(0.1);
    }

    public void Dispose()
    {
        App.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// The game's own holders refer to its other assets. Those of words are left out, and tables keep their first line only, except the one that lessons look
    /// into: whole ones would make every start slow.
    /// </summary>
    void CopyAssetsOfTheGame()
    {
        Directory.CreateDirectory(Path.Combine(folder, "tables"));
        foreach (var table in Directory.EnumerateFiles(Path.Combine(ContentFolder.Find(), "tables"), "*.tsv"))
            File.WriteAllLines(Path.Combine(folder, "tables", Path.GetFileName(table)),
                Path.GetFileName(table) == "topics.tsv" ? File.ReadLines(table) : File.ReadLines(table).Take(1));
        foreach (var file in Directory.EnumerateFiles(Path.Combine(ContentFolder.Find(), "assets")))
        {
            var lines = File.ReadLines(file).Where(static x => !needOtherContent.Any(x.TrimStart().StartsWith));
            File.WriteAllLines(Path.Combine(folder, "assets", Path.GetFileName(file)), lines);
        }
    }

    static IEnumerable<string> Names(string holders) =>
        System.Xml.Linq.XElement.Parse($"<a>{holders}</a>").Elements().Select(static x => "saves/" + x.Attribute("name")!.Value);
}

public sealed class Migrations : BaseVersioning
{
    public List<(int Save, int Application, string Slot)> Runs { get; } = [];
    public Action? Step { get; set; }

    protected override void VersioningProcess(int saveVersion, int applicationVersion, string slot)
    {
        Runs.Add((saveVersion, applicationVersion, slot));
        Step?.Invoke();
    }
}

public sealed class Repairs : BaseSaveIntegrityChecker
{
    public List<string> Runs { get; } = [];

    public override void CheckIntegrity(string slot) => Runs.Add(slot);
}

public sealed class SerializableDiary
{
    [Authored] public int P;
    [Authored] public List<string>? L = [];
}

/// <summary>A holder like those of the game, with a list that lives on in its record.</summary>
public sealed class Diary : JsonBasedSaveData<SerializableDiary>
{
    public int Page { get; set; }
    public List<string> Lines { get; private set; } = [];

    protected override void ClearContent() => (Page, Lines) = (0, []);

    protected override void Load(SerializableDiary record) => (Page, Lines) = (record.P, record.L ?? throw new InvalidDataException("there are no lines"));

    protected override SerializableDiary ToSerializableData() => new() { P = Page, L = Lines };
}
