namespace Zentoria.Dictionary.Search;

/// <summary>The dictionary lists some forms of each word. From the others one gets to a listed one: from 行けば to 行く, from 食べたい to 食べます.</summary>
static class UnlistedForms
{
    static readonly (string Ending, string Listed)[] endings =
    [
        ("なかった", "ない"), ("なくて", "ない"), ("なければ", "ない"), ("ければ", "い"), ("たい", "ます"), ("ながら", "ます"), ("たら", "た"), ("だら", "だ"),
        ("ている", "て"), ("ています", "て"), ("でいる", "で"), ("でいます", "で"), ("られる", "る"),
        ("来い", "来る"), ("こい", "くる"), ("こよう", "くる"), ("しよう", "する"), ("しろ", "する"), ("よう", "る"), ("ろ", "る"),
        .. from row in new[] { "くけこ", "ぐげご", "すせそ", "つてと", "ぬねの", "ぶべぼ", "むめも", "るれろ", "うえお" }
           from form in new[] { $"{row[1]}ば", $"{row[2]}う", $"{row[1]}る", $"{row[1]}" }
           select (form, row[..1]),
    ];

    public static HashSet<string> GetListed(string form) =>
        [.. endings.Where(x => form.EndsWith(x.Ending, StringComparison.Ordinal)).Select(x => form[..^x.Ending.Length] + x.Listed)];
}
