using Zentoria.Story.Talks;
using Zentoria.Toolkit.Audio;
using Zentoria.World.Characters;

namespace Zentoria.Exams.Battles;

/// <summary>Makes the battles: what is said in them is written among the talks, everything else in a list of its own.</summary>
public sealed class BattleBook : DataAsset, IAssetFolder
{
    [Authored] string _file = "";
    [Authored] TalkBook _talks = null!;

    BattleData[]? battles;

    /// <summary>In the order of the list.</summary>
    public BattleData[] Battles => battles ??= MakeBattles();

    public DataAsset? Find(string name) => Array.Find(Battles, x => x.Key == name);

    BattleData[] MakeBattles()
    {
        var table = TextTable.Load(Path.Combine(ContentLibrary.Current.Folder, _file));
        var written = _talks.Places.SelectMany(static place => place.Blocks.Where(static x => x.Kind == "battle").Select(x => (Place: place, Block: x)))
            .ToDictionary(static x => x.Block.Key);
        foreach (var battle in written.Keys.Except(table.Keys)) Report($"the battle {battle} of a talk file has no row here; add one.");
        foreach (var battle in table.Keys.Except(written.Keys)) Report($"no talk file has a block '== battle {battle}'.");
        return [.. table.Keys.Index().Where(x => written.ContainsKey(x.Item))
            .Select(x => MakeBattle(table, x.Index, written[x.Item].Place, written[x.Item].Block))];
    }

    void Report(string problem) => ContentLibrary.Current.Report(new ContentException(_file, problem));

    static BattleData MakeBattle(TextTable table, int row, TalkPlace place, TalkBlock block) => new()
    {
        Key = block.Key,
        NpcData = Find<NPCData>(table, row, "Opponent", "people/"),
        Prefecture = table.Whole(row, "Prefecture"),
        Groups = table.Wholes(row, "Groups"),
        TestConfig = Find<BattleTestConfigData>(table, row, "Settings", "battles/"),
        MusicRef = Checked(table, row, "Music", new AssetReferenceAudio("music/" + table.Cell(row, "Music"))),
        Scenery = Checked(table, row, "Scenery", Sprite.Parse("story/battles/" + table.Cell(row, "Scenery"))),
        IsOptional = table.IsYes(row, "Optional"),
        Introduction = place.Text(LineOf(block, "before")),
        EndDialogues = [place.Text(LineOf(block, "won")), place.Text(LineOf(block, "lost"))],
    };

    static T Find<T>(TextTable table, int row, string column, string folder) where T : DataAsset =>
        ContentLibrary.Current.Find<T>(folder + table.Cell(row, column))
            ?? throw table.Fault(row, column, $"there is no {typeof(T).Name} '{folder}{table.Cell(row, column)}'.");

    static T Checked<T>(TextTable table, int row, string column, T value) where T : notnull =>
        ContentLibrary.Current.FaultOf?.Invoke(value) is { } fault ? throw table.Fault(row, column, fault) : value;

    static string LineOf(TalkBlock block, string moment) =>
        Array.Find(block.Steps, x => x.Who == moment)?.Text
            ?? throw new InvalidOperationException($"The battle {block.Key} has no line '{moment}:' in its talk file.");
}
