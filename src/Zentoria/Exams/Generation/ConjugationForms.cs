using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Features;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Generation;

using Forms = IReadOnlyCollection<UnlockableConjugationForm>;

/// <summary>Chooses the form that a conjugation question shows and the one it asks for.</summary>
static class ConjugationForms
{
    public static bool IsElligibleForConjugationExercice(DictionaryEntry entry, Forms conjugationForms)
    {
        if (entry.ConjugableEntry is not { Type: var type } || entry.IsAlreadyConjugated) return false;
        if (type.Key == "verb" && FeaturesUnlockedAccessor.Instance is { } features) return features.IsUnlocked("verbDictionaryForm");
        var count = conjugationForms.Count(x => x.IsElligibleForTests && x.ConjugableType == type);
        return count > type.Key switch { "naAdj" => 5, "iAdj" or "desu" => 3, _ => 1 };
    }

    /// <param name="origins">Only these may be shown.</param>
    /// <param name="destinations">Only these may be asked for.</param>
    public static (UnlockableConjugationForm? Origin, UnlockableConjugationForm? Destination) GetConjugationForms(
        DictionaryEntry entry, Forms conjugationForms, Forms? origins, Forms? destinations)
    {
        var asked = GetFormsOf(entry, destinations ?? []);
        var origin = Array.Find(GetFormsOf(entry, origins ?? []), x => asked.Length == 0 || GetOtherForm(x, asked, entry) is not null);
        var destination = GetOtherForm(origin, asked, entry);
        if (origin is not null && destination is not null) return (origin, destination);

        var forms = GetFormsOf(entry, conjugationForms);
        var clearOrigins = forms.Where(static x => !x.Form.HasSenseOfItsOwn);
        if (origin is null && destination is null) origin = clearOrigins.FirstOrDefault();
        return origin is null ? (GetOtherForm(destination, clearOrigins, entry), destination) : (origin, destination ?? GetOtherForm(origin, forms, entry));
    }

    /// <summary>One that differs from the first also in writing: です is its own dictionary form.</summary>
    public static UnlockableConjugationForm? GetOtherForm(UnlockableConjugationForm? first, IEnumerable<UnlockableConjugationForm> forms, DictionaryEntry entry)
    {
        var candidates = forms.Where(entry.HasConjugationForm).ToArray();
        if (first is null) return candidates.PickOneRandomElement();
        var word = entry.InForm(first.Form).Word;
        return Array.Find(candidates, x => entry.InForm(x.Form).Word != word);
    }

    static UnlockableConjugationForm[] GetFormsOf(DictionaryEntry entry, Forms forms)
    {
        UnlockableConjugationForm[] found = [.. forms.Where(x => x.ConjugableType == entry.ConjugableEntry?.Type && entry.HasConjugationForm(x))];
        found.Shuffle();
        return found;
    }
}
