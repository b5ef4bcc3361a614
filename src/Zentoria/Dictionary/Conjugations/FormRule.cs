using Zentoria.Interface.Localization;

namespace Zentoria.Dictionary.Conjugations;

/// <summary>How a word gets from one of its forms to another, by the end that changes: む → んで.</summary>
/// <param name="Stem">What stays, in kana.</param>
public sealed record FormRule(string Stem, string From, string To, string TextKey)
{
    const string general = "FormRule", onlyFalls = "FormRule/OnlyFalls", onlyComes = "FormRule/OnlyComes", ruGoes = "FormRule/RuGoes",
        looksLikeTaberu = "FormRule/LooksLikeTaberu", ownWay = "FormRule/OwnWay";
    const string soundsBeforeRu = "いきぎしじちにびみりえけげせぜてでねべめれ";

    /// <summary>Endings that become one before て and た.</summary>
    static readonly string[] families = ["うつる", "むぶぬ"];

    public static FormRule Of(ConjugableEntry word, ConjugationFormData origin, ConjugationFormData destination)
    {
        var (before, after) = (word.GetConjugatedWord(origin)!.Reading, word.GetConjugatedWord(destination)!.Reading);
        var stem = before.AsSpan().CommonPrefixLength(after);
        var cutsDesu = word.Type.Key is "desu" or "naAdj" && stem > 0 && before[stem - 1] is 'で' or 'だ';
        // ます and です go as a whole.
        if (cutsDesu || !origin.IsDictionaryForm && before[stem..] == "す") stem--;
        var (from, to) = (before[stem..], after[stem..]);
        return new FormRule(before[..stem], from, to, ChooseText(word, before[..stem], from, to));
    }

    /// <summary>For whoever knows the word but not its form; nothing for whoever has misspelt the word itself.</summary>
    public string? Explain(string answer) => answer.StartsWith(Stem, StringComparison.Ordinal) ? ToString() : null;

    public override string ToString() => new LocalizedString(TextKey).WithParameters([("#FROM", string.Join(", ", GetFamily())), ("#TO", To)]);

    static string ChooseText(ConjugableEntry word, string stem, string from, string to)
    {
        if (to == "") return onlyFalls;
        if (from == "") return onlyComes;
        if (stem == "" && word.Type.Key != "desu" || from is "く" or "きます" && to[0] == 'っ') return ownWay;
        if (from != "る") return general;
        if (to[0] is not ('っ' or 'ら')) return ruGoes;
        return soundsBeforeRu.Contains(stem[^1]) ? looksLikeTaberu : general;
    }

    IEnumerable<string> GetFamily() =>
        To is ['っ' or 'ん', ..] && Array.Find(families, x => From.Length == 1 && x.Contains(From)) is { } family
            ? family.Select(static x => x.ToString()) : [From];
}
