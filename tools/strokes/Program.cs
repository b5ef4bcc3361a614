using System.Text;
using SkiaSharp;
using Zentoria.Engine.Content;
using Zentoria.Strokes;

if (args is not [var package, var kanjiTable, var wordTable, var target])
{
    Console.Error.WriteLine("usage: Zentoria.Strokes KANJIVG_PACKAGE KANJI_TABLE WORD_TABLE TARGET");
    return 2;
}

var words = TextTable.Load(wordTable);
// Some words have kanji that no lesson teaches, and every word can be practised.
var inWords = words.Keys.SelectMany(key => words.Cell(key, "Word")).Where(static x => x is '々' or (>= '\u3400' and <= '\u9FFF'))
    .Select(static x => x.ToString());
var rows = Kana.All.Concat(TextTable.Load(kanjiTable).Keys).Concat(inWords).Distinct().AsParallel().AsOrdered().Select(Row);
Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(target))!);
// A build that is interrupted must not leave half a table behind.
var unfinished = target + ".new";
File.WriteAllLines(unfinished, rows.Prepend("Key\tStrokes\tPoints"), new UTF8Encoding(false));
File.Move(unfinished, target, overwrite: true);
return 0;

string Row(string character)
{
    var lines = CentreLine.ReadAll(package, character);
    var pen = FeltPen.For(lines.Count);
    var outlines = lines.Select(pen.Outline).ToArray();
    return string.Join(TextTable.Separator, character,
        string.Join('|', outlines.Select(PathData)),
        string.Join('|', lines.Zip(outlines, (line, outline) => string.Join(' ', line.ControlPoints(outline).Select(p => $"{p.X},{p.Y}")))));
}

static string PathData(IReadOnlyList<SKPoint> outline)
{
    var steps = outline.Skip(1).Zip(outline, (next, at) => next - at);
    return $"M{outline[0].X},{outline[0].Y}l{string.Join(' ', steps.Select(step => $"{step.X},{step.Y}"))}z";
}
