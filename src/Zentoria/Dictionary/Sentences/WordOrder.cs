using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;
using Zentoria.Japanese.Model;

namespace Zentoria.Dictionary.Sentences;

/// <summary>Particles hold Japanese together, so some phrases may change places: 三つおみやげをください says what おみやげを三つください says.</summary>
sealed class WordOrder(JapaneseWordsDictionaries dictionaries)
{
    enum Part { Bound, Thing, Doer, Place, Amount, Manner }

    readonly record struct Phrase(Part Part, string Text);

    const string digits = "一二三四五六七八九十百千万", desu = "K00001", copula = "copula", become = "K00265", make = "K00185";

    /// <summary>How often and how long says nothing of a thing: 二回 and 三日 stay outside of 写真を.</summary>
    const string timesAndDurations = "回度日年月時分秒";

    static readonly string[] places = ["に", "で", "へ", "から", "まで"];

    static readonly string[] countersInKana = ["まい", "はい", "ばい", "ぱい", "ひき", "びき", "ぴき", "だい", "さつ", "ほん", "ぼん", "ぽん"];

    /// <summary>What a particle can follow as the end of a phrase. Behind an adjective が means “but”.</summary>
    static readonly string[] names =
        ["", DictionaryEntryCategory.Noun, DictionaryEntryCategory.Number, DictionaryEntryCategory.Question, "pronoun", "time", "counter", "suffix",
            DictionaryEntryCategory.CharacterName, DictionaryEntryCategory.PrefectureName, DictionaryEntryCategory.TownName];

    /// <summary>Every natural order, first the one that is given.</summary>
    public IReadOnlyCollection<string> GetAll(JapaneseSentenceBlock[] blocks)
    {
        var first = Divide(blocks);
        var (orders, waiting) = (new HashSet<string> { Join(first) }, new Queue<Phrase[]>([first]));
        while (waiting.TryDequeue(out var order))
            for (var i = 1; i < order.Length; i++)
            {
                if (IsCounted(order[i - 1], order[i])) orders.Add(Join([.. order[..(i - 1)], Count(order[i - 1], order[i]), .. order[(i + 1)..]]));
                if (!CanChangePlaces(order[i - 1], order[i])) continue;
                Phrase[] other = [.. order];
                (other[i - 1], other[i]) = (other[i], other[i - 1]);
                if (orders.Add(Join(other))) waiting.Enqueue(other);
            }
        // “Only to you” is きみにだけ as well as きみだけに.
        orders.UnionWith([.. orders.Select(static x => x.Replace("にだけ", "だけに", StringComparison.Ordinal))]);
        return orders;
    }

    static string Join(Phrase[] phrases) => string.Concat(phrases.Select(static x => x.Text));

    /// <summary>Not 何を, which asks for it.</summary>
    static bool IsCounted(Phrase thing, Phrase amount) =>
        (thing.Part, amount.Part) == (Part.Thing, Part.Amount)
        && thing.Text.EndsWith('を') && !thing.Text.EndsWith("何を", StringComparison.Ordinal) && !timesAndDurations.Contains(amount.Text[^1]);

    /// <summary>くつ二つを for くつを二つ.</summary>
    static Phrase Count(Phrase thing, Phrase amount) => new(Part.Thing, thing.Text[..^1] + amount.Text + thing.Text[^1]);

    static bool CanChangePlaces(Phrase one, Phrase other) => (one.Part < other.Part ? (one.Part, other.Part) : (other.Part, one.Part)) switch
    {
        (Part.Thing, Part.Amount) => true,
        (Part.Thing or Part.Doer or Part.Place, Part.Manner) => true,
        (Part.Thing or Part.Doer, Part.Place) => true,
        // From here to there, never the other way round.
        (Part.Place, Part.Place) => !one.Text.EndsWith("まで", StringComparison.Ordinal) && !other.Text.EndsWith("まで", StringComparison.Ordinal),
        _ => false,
    };

    Phrase[] Divide(JapaneseSentenceBlock[] blocks)
    {
        var (phrases, text) = (new List<Phrase>(), "");
        var categories = Array.ConvertAll(blocks, GetCategory);
        for (var (i, start) = (0, 0); i < blocks.Length; i++)
        {
            text += blocks[i].ToWordString();
            if (FindPart(blocks, categories, start, i) is not { } part) continue;
            phrases.Add(new Phrase(part, text));
            (text, start) = ("", i + 1);
        }
        // Who is counted is what the sentence is about: 猫が三びき, as おみやげを三つ.
        for (var i = 1; i < phrases.Count; i++)
            if ((phrases[i - 1].Part, phrases[i].Part) == (Part.Doer, Part.Amount)) phrases[i - 1] = phrases[i - 1] with { Part = Part.Thing };
        return [.. phrases, new Phrase(Part.Bound, text)];
    }

    /// <summary>None while the phrase goes on.</summary>
    static Part? FindPart(JapaneseSentenceBlock[] blocks, string[] categories, int start, int end)
    {
        var (text, category, next) = (blocks[end].ToWordString(), categories[end], categories.ElementAtOrDefault(end + 1));
        if (blocks[end].IsPunctuation() || category is DictionaryEntryCategory.Verb or copula) return Part.Bound;
        if (category == DictionaryEntryCategory.Particle)
        {
            if (text is "の" or "と" or "や" || next == DictionaryEntryCategory.Particle) return null;
            var describes = start > 0 && categories[start - 1] == DictionaryEntryCategory.Verb;
            if (end == start || describes || !names.Contains(categories[end - 1]) || IsPartOfVerb(blocks, end)) return Part.Bound;
            return text == "を" ? Part.Thing : text == "が" ? Part.Doer : places.Contains(text) ? Part.Place : Part.Bound;
        }
        if (next is not (DictionaryEntryCategory.Verb or DictionaryEntryCategory.Noun or "pronoun" or "expression") || text == "一番"
            || (text == "少し" && next != DictionaryEntryCategory.Verb)) return null;
        if (categories[start..(end + 1)].All(static x => x is DictionaryEntryCategory.Adverb or "time")) return Part.Manner;
        return IsAmount(string.Concat(blocks[start..(end + 1)].Select(static x => x.ToWordString()))) ? Part.Amount : null;
    }

    /// <summary>友だちになる, and すしを食べに行く, where 港へ cannot come between.</summary>
    static bool IsPartOfVerb(JapaneseSentenceBlock[] blocks, int particle) =>
        blocks.ElementAtOrDefault(particle + 1)?.ExtractDictionaryEntryKeys() is [become or make] && blocks[particle].ToWordString() == "に"
        || blocks.ElementAtOrDefault(particle + 2)?.ToWordString() == "に" && blocks[particle + 1].OriginalString.Contains("stem~", StringComparison.Ordinal);

    static bool IsAmount(string text) => text.Length > 1 && digits.Contains(text[0])
        && text.TrimStart([.. digits]) is var counter && (counter.Length == 1 || countersInKana.Contains(counter));

    string GetCategory(JapaneseSentenceBlock block)
    {
        if (block.IsPunctuation()) return "";
        var (text, key) = (block.ToWordString(), block.ExtractDictionaryEntryKeys()?[0]);
        if (key == desu) return copula;
        var category = key is null ? "" : dictionaries.GetDictionaryEntry(key)?.Category ?? "";
        // 行ける and 着いたら are in no table.
        return category is "" or "grammar" && text[0].IsKanji() && text[^1].IsHiragana() && !IsAmount(text) ? DictionaryEntryCategory.Verb : category;
    }
}
