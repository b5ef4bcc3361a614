using System.Diagnostics;
using System.Text;
using Xunit;
using Zentoria.Engine.Content;

namespace Zentoria.Tests.Content;

/// <summary>The game beside a copy of its content in which every step of "I want to add …" was forgotten once.</summary>
public sealed class ForgottenStepsTests : IDisposable
{
    static readonly string[] written = ["assets", "maps", "tables", "talks", "templates", "text"];

    static readonly (string File, string Right, string Forgotten, string Named)[] steps =
    [
        ("assets/screens.xml", "<UIScreenStack name=\"stack\" />", "<UIScreenStack name=\"stack\" /><UIScreen name=\"pebbles\" />",
            "nothing shows the screen 'pebbles'"),
        ("text/looks.tsv", "\nCaption\t", "\nCaptoin\t", "no text looks like 'Caption' in content/text/looks.tsv. Did you mean 'Captoin'?"),
        ("templates/views/menu.xml", "\"screens/stamps\"", "\"screens/quests\"", "nothing opens the screen 'stamps'"),
        ("templates/scene/interface.xml", "views/kana\n", "\n", "views/kana.xml shows a screen, but nobody makes it"),
        ("tables/texts.tsv", "\nPopup/NewGameConfirmation\t", "\nPopup/NewGameConfirmatoin\t",
            "the program needs a text 'Popup/NewGameConfirmation'. Add a row. Did you mean 'Popup/NewGameConfirmatoin'?"),
        ("tables/texts.tsv", "\nPlace/marugame\t", "\nPlace/\t", "content/talks/quests.tsv needs a text 'Place/marugame'"),
        ("tables/clothes.tsv", "\nClothes/bob\t", "\nClothes/\t", "content/art/people/elements.tsv needs a text 'Clothes/bob'"),
        ("maps/marugame.map", "\nspot gate/razezu ", "\nspot gate/nobody ",
            "marugame.talk: razezu is at 'gate', but no map of the place has a spot of this name for them"),
        ("maps/legend.tsv", "\tsand\tdunes", "\tsnad\tdunes", "legend.tsv: there are no edges 'tiles/snad_…' for the sand_dune"),
        ("maps/legend.tsv", "\tstairs stairs_2\t", "\tstairs stairs_3\t", "legend.tsv: there is no drawing 'tiles/stairs_3' for the stairs"),
        ("maps/legend.tsv", "\tmud\t", "\tmudd\t", "grounds.xml has no steps 'mudd' for the "),
        ("maps/solid.tsv", "\nbuildings/phone\t", "\nbuildings/fone\t", "solid.tsv: there is no drawing 'buildings/fone'"),
        ("maps/tottori.map", "> tottoriCafe/door", "> tottoriStore", "tottoriCafe.map: nobody can come here"),
        ("maps/tottori.map", "\nspot fromTottoriStore ", "\nspot fromNowhere ", "tottori.map: whoever comes from 'tottoriStore' arrives nowhere"),
        ("maps/tottori.map", "\nspot fromDunes 52 34.6 ", "\nspot fromDunes 52 14.6 ", "tottori.map: whoever comes from 'dunes' stands far from the way back"),
        ("assets/sounds.xml", "\"effects/card_wrong\"", "\"effects/card_right\"", "the sound 'card_wrong' plays 'effects/card_right'"),
        ("assets/gameScenes.xml", " gameScenes/tottoriClassroom ", " ", "tottoriClassroom.map: the scene is missing in content/assets/gameScenes.xml"),
        ("assets/places.xml", "=\"gameScenes/tottoriCafe ", "=\"", "the scene 'tottoriCafe' belongs to no place"),
        ("assets/places.xml", " quests/book/familyTable", "", "the quest 'familyTable' belongs to no place"),
        ("assets/places.xml", "battles/book/coffee ", "", "the battle 'coffee' belongs to no place"),
        ("assets/saves.xml", "\n      saves/stamps\n", "\n", "'stamps' is never loaded"),
        ("assets/saves.xml", "saveFileName=\"companions\"", "saveFileName=\"vehicle\"", "another one saves to 'vehicle', too"),
        ("talks/talks.json", "\n     \"done\",\n     \"threeFans\"", "\n     \"done\",\n     \"seaWind\"", "nothing ends 'threeFans'"),
        ("talks/battles.tsv", "\ninterview\t", "\ninterviews\t", "the battle interview of a talk file has no row here"),
    ];

    readonly string folder = Directory.CreateTempSubdirectory("zentoria-steps-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void EachIsNamedWithWhatToDo()
    {
        CopyGame();
        foreach (var step in steps) Change(step.File, step.Right, step.Forgotten);
        var titles = Path.Combine(folder, "content", "tables", "titles.tsv");
        File.WriteAllText(titles, File.ReadAllText(titles) + "café\n", Encoding.Latin1);
        var said = Check();
        Assert.All(steps, x => Assert.Contains(x.Named, said));
        Assert.Contains("titles.tsv, line ", said);
    }

    /// <summary>Nothing else can be read without these lists.</summary>
    [Theory]
    [InlineData("talks/battles.tsv", "\t1 2 3\t", "\t1,2,3\t", "battles.tsv, line 2, row 'firstRival', column 'Groups'")]
    [InlineData("talks/battles.tsv", "\tfirst\t", "\tfirts\t", "battles.tsv, line 2, row 'firstRival', column 'Settings'")]
    [InlineData("talks/battles.tsv", "\tbattle_1\t", "\tbattel_1\t", "battles.tsv, line 2, row 'firstRival', column 'Music'")]
    [InlineData("talks/battles.tsv", "\thall\n", "\thal\n", "battles.tsv, line 2, row 'firstRival', column 'Scenery'")]
    [InlineData("text/looks.tsv", "\tup", "\tupp", "looks.tsv, line 9, row 'Caption', column 'Scales'")]
    [InlineData("text/styles-dark.tsv", "<color=#F2A594>", "<colour=#F2A594>", "styles-dark.tsv(3)")]
    public void AWrongCellIsNamedWithItsLine(string file, string right, string wrong, string named)
    {
        CopyGame();
        Change(file, right, wrong);
        Assert.Contains(named, Check());
    }

    void Change(string name, string right, string wrong)
    {
        var file = Path.Combine(folder, "content", name);
        var text = File.ReadAllText(file);
        Assert.Contains(right, text);
        File.WriteAllText(file, text.Replace(right, wrong));
    }

    string Check()
    {
        using var check = Process.Start(
            new ProcessStartInfo("dotnet", [Path.Combine(folder, "Zentoria.dll"), "check"]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        var errors = check.StandardError.ReadToEndAsync();
        var said = check.StandardOutput.ReadToEnd() + errors.Result;
        check.WaitForExit();
        Assert.Equal(1, check.ExitCode);
        return said;
    }

    /// <summary>What is changed is copied, the rest only linked.</summary>
    void CopyGame()
    {
        foreach (var file in Directory.GetFiles(AppContext.BaseDirectory)) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        Directory.CreateSymbolicLink(Path.Combine(folder, "runtimes"), Path.Combine(AppContext.BaseDirectory, "runtimes"));
        var content = Directory.CreateDirectory(Path.Combine(folder, "content")).FullName;
        File.Copy(Path.Combine(ContentFolder.Find(), "package.json"), Path.Combine(content, "package.json"));
        foreach (var from in Directory.GetDirectories(ContentFolder.Find()))
        {
            var to = Path.Combine(content, Path.GetFileName(from));
            if (!written.Contains(Path.GetFileName(from)))
            {
                Directory.CreateSymbolicLink(to, from);
                continue;
            }
            foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
            {
                var copy = Path.Combine(to, Path.GetRelativePath(from, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
        }
    }
}
