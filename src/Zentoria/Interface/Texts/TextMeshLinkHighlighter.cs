using System.Text.RegularExpressions;

namespace Zentoria.Interface.Texts;

/// <summary>Marks a clicked link and all others of the text that lead to the same things.</summary>
[Requires(typeof(TextMeshLinkSelector))]
public sealed partial class TextMeshLinkHighlighter : Component
{
    [Authored] string _styleTag = "Selected";

    TextMeshLinkSelector scaner = null!;

    protected override void OnCreated() => scaner = Get<TextMeshLinkSelector>()!;

    protected override void OnEnabled()
    {
        scaner.OnLinkClicked.Quiet(1).Where(static x => !x.LinkInfo.IsEmpty).Subscribe(x => Change(x.LinkInfo.Id!, Select)).AddToEnabled(this);
        scaner.OnLinkUnselected.Subscribe(x => Change(x, Unselect)).AddToEnabled(this);
    }

    void Change(string clicked, Func<string, Match, string> change)
    {
        var text = scaner.Text.Value;
        foreach (Match link in Link().Matches(text))
            if (IsRelated(link.Groups[1].Value, clicked)) text = change(text, link);
        scaner.ChangeLook(text);
    }

    string Select(string text, Match link) => text.Replace(link.Value, link.Groups[2].Value.WithStyle(_styleTag).Link(link.Groups[1].Value));

    /// <summary>Within the mark the word may have styles of its own, which end where they did.</summary>
    string Unselect(string text, Match link)
    {
        var (id, words) = (link.Groups[1].Value, link.Groups[2].Value);
        var (start, end) = ($"<style={_styleTag}>", "</style>");
        return words.StartsWith(start, StringComparison.Ordinal) ? text.Replace(link.Value, words[start.Length..^end.Length].Link(id)) : text;
    }

    /// <summary>Whether two links share a word; several words behind one link stand in its id with commas between them.</summary>
    static bool IsRelated(string id, string clicked) =>
        id == clicked || ((id.Contains(", ") || clicked.Contains(',')) && id.Split(',').Intersect(clicked.Split(',')).Any());

    [GeneratedRegex(@"<link=([\w,/:|’-]+)>(.*?)<\/link>")]
    private static partial Regex Link();
}
