using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Tests.Content;

namespace Zentoria.Tests.Tables;

public class LanguageTablesTests
{
    [Fact]
    public void FaultsAreReportedWithFileRowAndColumn()
    {
        (string Table, string Key, string Column, string Cell)[] faults =
        [
            ("words", "K00048", "Conjugation", "K99999"),
            ("words", "K00005", "Synonym", "K00006"),
            ("words", "K00006", "Kanji", "海うみ"),
            ("sentences", "5", "sentence", "海[うみ]~w:K99999~|です~v:K00001bv~*K00001*|。"),
            ("sentences", "6", "unlock", "p0g1"),
            ("sentences", "3098", "sentence", "スーパー~w:K01176~|で~w:K00117~|、|とり肉[にく]~w:K00780~|を~w:K00039~|買[か]いました~v:K00095mashita~*K00095*|。"),
            ("sentences", "46", "sentence", "$これ~w:K00010~|は~w:K00011~|何[なに]~w:K00013~|です~v:K00001bv~*K00001*|か~w:K00012~|。"),
            ("sentences", "2928", "sentence", "先[せん]生[せい]~w:K00022~|に~w:K00110~|ほめられました|。|*食[た]べました"),
            ("sentences", "88", "replaceable", "先生/医者"),
            ("sentences", "535", "meaning English", "The teacher has big hands, hasn’t he."),
            ("sentences", "3057", "meaning French", "J’y vais. Je rentre à huit heures."),
            ("sentences", "3218", "meaning English", "We’re closed on the eighth."),
            ("sentence-pictures", "95", "Pictures", "K00025"),
            ("sentence-pictures", "55", "Pictures", "K00024"),
            ("sentence-pictures", "535", "Pictures", "K00022"),
            ("sentence-pictures", "1355", "Pictures", "K00323"),
            ("sentence-pictures", "3113", "Pictures", "K00438"),
            ("sentence-pictures", "3021", "Pictures", "K00135"),
            ("topics", "desu", "Text English", "<sentence=99999>"),
            ("kanji", "海", "Radicals", "氵龍"),
            ("readings", "海うみ", "OnKun", "kun"),
            ("verbs", "K00048", "Te", ""),
            ("tips", "p0g0-1", "Group", "one"),
            ("tips", "p0g0-2", "Tip French", "Vraiment?"),
            ("texts", "Toast/Gift", "French", "#NPC sourit"),
            ("texts", "Basic/Yes", "English", "Yes, with the greatest pleasure"),
            ("texts", "Popup/DeleteJourney/Yes", "French", "Delete it"),
        ];
        var copy = Directory.CreateTempSubdirectory("tables").FullName;
        try
        {
            CopyTables(copy);
            var expected = faults.Select(fault => Break(copy, fault.Table, fault.Key, fault.Column, fault.Cell)).ToList();
            var (code, findings) = ToolCheck.Run(copy, "tables/check.py");
            Assert.Equal(1, code);
            Assert.All(expected, place => Assert.Contains(place, findings));
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }

    static void CopyTables(string target)
    {
        foreach (var folder in new[] { Path.Combine("tools", "tables"), Path.Combine("content", "tables"), Path.Combine("content", "text"),
            Path.Combine("content", "art", "words"), Path.Combine("content", "art", "sentences") })
        {
            Directory.CreateDirectory(Path.Combine(target, folder));
            foreach (var file in Directory.GetFiles(Path.Combine(ToolCheck.Project, folder)))
                File.Copy(file, Path.Combine(target, folder, Path.GetFileName(file)));
        }
    }

    /// <summary>Writes a wrong cell, and tells how the check names the place.</summary>
    static string Break(string root, string name, string key, string column, string cell)
    {
        var path = Path.Combine(root, "content", "tables", name + ".tsv");
        var lines = File.ReadAllLines(path);
        var line = Array.FindIndex(lines, text => text.StartsWith(key + TextTable.Separator));
        var cells = lines[line].Split(TextTable.Separator);
        cells[Array.IndexOf(lines[0].Split(TextTable.Separator), column)] = cell;
        lines[line] = string.Join(TextTable.Separator, cells);
        File.WriteAllLines(path, lines);
        return $"! {name}.tsv:{line + 1} {key} {column}: ";
    }
}
