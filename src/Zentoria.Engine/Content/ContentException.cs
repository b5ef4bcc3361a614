using System.Xml;
using System.Xml.Linq;

namespace Zentoria.Engine.Content;

/// <summary>Something in a content file is wrong; says where, what, and what would be right.</summary>
public sealed class ContentException(string place, string message) : Exception($"{place}: {message}")
{
    public ContentException(string file, XObject at, string message)
        : this(at is IXmlLineInfo line && line.HasLineInfo() ? $"{file}({line.LineNumber},{line.LinePosition})" : file, message) { }

    /// <summary>" Did you mean 'color'?" when one of the known names is close to the given one.</summary>
    public static string Suggest(string given, IEnumerable<string> known)
    {
        var best = known.Select(x => (Name: x, Distance: Distance(given.ToLowerInvariant(), x.ToLowerInvariant())))
            .OrderBy(x => x.Distance).FirstOrDefault();
        return best.Name is not null && best.Distance <= 1 + given.Length / 4 ? $" Did you mean '{best.Name}'?" : "";
    }

    static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var change = diagonal + (a[i - 1] == b[j - 1] ? 0 : 1);
                diagonal = row[j];
                row[j] = Math.Min(change, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[^1];
    }
}
