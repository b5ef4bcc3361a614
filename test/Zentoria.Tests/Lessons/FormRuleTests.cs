using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Lessons.Exercices;

namespace Zentoria.Tests.Lessons;

/// <summary>Whoever knows a word but not its form is told the rule.</summary>
public sealed class FormRuleTests : IDisposable
{
    readonly LessonGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("見せる", "vTe", "みせって", "る goes, て comes")]
    [InlineData("読む", "vTe", "よみて", "The rule: む, ぶ, ぬ → んで")]
    [InlineData("買う", "vTe", "かいて", "The rule: う, つ, る → って")]
    [InlineData("分かる", "vTe", "わかて", "The rule: う, つ, る → って")]
    [InlineData("急ぐ", "vTe", "いそいて", "The rule: ぐ → いで")]
    [InlineData("話す", "vTe", "はなって", "The rule: す → して")]
    [InlineData("帰る", "vTe", "かえて", "It looks like 食べる, but takes って")]
    [InlineData("行く", "vTe", "いいて", "It goes its own way: く → って")]
    [InlineData("来る", "vNai", "くない", "It goes its own way: くる → こない")]
    [InlineData("買う", "vNai", "かあない", "The rule: う → わない")]
    [InlineData("帰る", "vNai", "かえない", "It looks like 食べる, but takes らない")]
    [InlineData("いい", "iNai", "いくない", "It goes its own way: いい → よくない")]
    [InlineData("高い", "iNai", "たかいない", "The rule: い → くない")]
    [InlineData("高い", "iDesu", "たかいだ", "Only です is added")]
    [InlineData("元気", "nNa", "げんきの", "Only な is added")]
    [InlineData("です", "dDewaArimasen", "でわありません", "The rule: です → ではありません")]
    [InlineData("急ぐ", "vTe", "いぞいで", null)]
    public void AWrongFormIsAnsweredWithTheRule(string word, string form, string typed, string? rule)
    {
        var (origin, destination) = (Form(form[0] + "Dict"), Form(form));
        var entry = game.All.Words.GetValues()
            .First(x => x.ConjugableEntry?.Type == destination.ConjugableType && x.ConjugableEntry.GetConjugatedWord(origin.Form)!.Word == word);
        Assert.Equal(rule, new WriteConjugationFormExercice(entry, origin, destination).Rule.Explain(typed));
    }

    [Fact]
    public void EveryWordHasARuleInEveryDrill()
    {
        var drills = Asset<LessonDataList>("lessons/all").Value.OfType<ConjugationLessonData>().SelectMany(static x => x.Exercices).ToArray();
        var faults =
            from drill in drills
            from word in game.All.Words.GetValues()
            where word.ConjugableEntry?.Type == drill.DestinationForm.ConjugableType && word.HasConjugationForm(drill.OriginForm)
                && word.HasConjugationForm(drill.DestinationForm)
            let exercise = new WriteConjugationFormExercice(word, drill.OriginForm, drill.DestinationForm)
            // The end is left out, or a part of it.
            let rule = exercise.Rule.Explain(exercise.ConjugatedEntryQuestion.Reading[..^1])
            where rule is null || rule.Contains('#') || !rule.Contains("falls") && !rule.Contains(exercise.Answer[^1])
            select $"{word.Word.Word}, {drill.DestinationForm.Key}: {rule}";
        Assert.Empty(faults);
    }

    static UnlockableConjugationForm Form(string key) => Asset<UnlockableConjugationForm>("dictionary-forms/" + key);
}
