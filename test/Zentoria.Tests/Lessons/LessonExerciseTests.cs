using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Words;
using Zentoria.Lessons.Exercices;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Tests.Lessons;

/// <summary>What the player is asked in a lesson.</summary>
public sealed class LessonExerciseTests : IDisposable
{
    readonly LessonGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1, "1")]
    [InlineData(5, "3 2")]
    [InlineData(6, "3 3")]
    [InlineData(7, "4 3")]
    [InlineData(8, "4 4")]
    [InlineData(10, "2 4 4")]
    [InlineData(11, "4 4 3")]
    [InlineData(13, "4 3 3 3")]
    public void CardsComeInGroupsThatLeaveNoneAlone(int words, string expected)
    {
        var groups = new List<int>();
        for (; words > 0; words -= groups[^1]) groups.Add(LessonExercicesGenerator.GetWordsNumberForNextExercice(words));
        Assert.Equal(expected, string.Join(' ', groups));
    }

    /// <summary>R: the reading is typed, S: a sentence is put in order, C: cards.</summary>
    [Theory]
    [InlineData("p0g1", "RRRSRRCRRRC")] // です is grammar.
    [InlineData("p1g9", "RRRRCRRRRCRRRRRC")] // ラゼズ is a name.
    [InlineData("p2g37", "RRRRCRRRRCRRRSRRC")]
    public void WordsAreTypedThenPutOnCards(string lesson, string expected) => Assert.Equal(expected, Kinds(lesson));

    /// <summary>四 has two readings, and both are right, as in a review.</summary>
    [Theory]
    [InlineData("K00159", "よん", true)]
    [InlineData("K00159", "し", true)]
    [InlineData("K00162", "しち", true)]
    [InlineData("K00159", "", false)]
    [InlineData("K00160", "し", false)]
    [InlineData("K00570", "おべんとう", true)] // heard as べんとう
    [InlineData("K00051", "おかえりなさい", true)]
    [InlineData("K00002", "じゃありません", true)]
    [InlineData("K00067", "おみず", false)] // shown as 水
    public void EveryReadingOfAWordIsRight(string key, string answer, bool isRight) =>
        Assert.Equal(isRight, new WriteEntryReadingExercice(Asset<JapaneseWordDictionary>("dictionary/words").Get(key)!).SetAnswer(answer));

    [Theory]
    [InlineData(false, true, 16)]
    [InlineData(true, false, 16)]
    [InlineData(true, true, 15)]
    public void KnownNamesCanBeLeftOut(bool option, bool isKnown, int expected)
    {
        GameOptions.Instance.SkipProperNounInLessons.SetValue(option);
        if (isKnown) game.All.Discoveries.UnlockWord("K00131", save: false);
        Assert.Equal(expected, Kinds("p1g9").Length);
    }

    [Fact]
    public void ADrillDrawsAmongTheWordsThatThePlayerKnows()
    {
        game.Lesson("teForm").With("entryKeysToForceInExercice", new[] { "K00048" });
        Assert.Equal(["たべて"], Answers("teForm"));
        Learn("K00041", "K00005", "K00034"); // 行く beside 海 and 赤い, which have no て form of a verb.
        Assert.Equal(["いって", "たべて"], Answers("teForm"));
        Learn("K00043", "K00060", "K00069", "K00095", "K00174", "K00175", "K00176", "K00186");
        Assert.Equal(4, Answers("teForm").Length);

        game.Lesson("teForm").With("entryKeysToForceInExercice", new[] { "K00048", "K99999" }).With("entryKeysToExcludeFromExercices", new[] { "K00041" });
        for (var i = 0; i < 10; i++) Assert.DoesNotContain("いって", Answers("teForm"));
    }

    [Fact]
    public void AnAnswerMustBeExact()
    {
        var typed = game.Exercises(game.Lesson("p0g1")).OfType<WriteEntryReadingExercice>().Single(static x => x.Entry.Key == "K00005");
        Assert.Equal("Write it in hiragana", typed.GetDescription(Asset<Zentoria.Toolkit.Tables.GameTextDictionaryVariable>("texts")));
        Assert.All(["ウミ", "うみ ", "海", ""], x => Assert.False(typed.SetAnswer(x)));
        Assert.False(typed.IsFinished());
        Assert.True(typed.SetAnswer("うみ") && typed.IsFinished());
    }

    [Fact]
    public void CardsStayWhereTheyAreOnceOneIsRight()
    {
        var cards = game.Exercises(game.Lesson("p0g1")).OfType<FlashCardAssociationExercice>().First();
        cards.Prepare();
        var (first, second) = (cards.GetFlashCard(0), cards.GetFlashCard(1));
        Assert.False(cards.AssociateElementWithFlashCard(second.Entry, 0) || first.IsAssociationDone);
        Assert.True(cards.AssociateElementWithFlashCard(first.Entry, 0) && cards.AssociateElementWithFlashCard(first.Entry, first));
        for (var i = 0; i < 10; i++) cards.Prepare();
        Assert.Same(first, cards.GetFlashCard(0));

        for (var i = 1; i < cards.Entries.Length; i++)
        {
            Assert.False(cards.IsFinished());
            cards.AssociateElementWithFlashCard(cards.GetFlashCard(i).Entry, i);
        }
        Assert.True(cards.IsFinished());
    }

    /// <summary>庭 and 池 are in both pictures. つま is no “wife (somebody else’s)”, though their pictures would be alike.</summary>
    [Theory]
    [InlineData("en-US", "K00135", "K00138", true)]
    [InlineData("en-US", "K00577", "K00578", false)]
    [InlineData("en-US", "K00553", "K00554", false)]
    [InlineData("en-US", "K00292", "K00076", false)] // town, city
    [InlineData("fr-FR", "K00092", "K00177", true)] // un peu
    public void TwoCardsThatShowBothWordsTakeEither(string language, string first, string second, bool isEither)
    {
        game.Dispose();
        using var played = new LessonGame(language);
        var words = Asset<JapaneseWordDictionary>("dictionary/words");
        var (one, other) = (words.Get(first)!, words.Get(second)!);
        var cards = new FlashCardAssociationExercice([one, other], one);
        var (ofOne, ofOther) = (cards.GetFlashCard(0), cards.GetFlashCard(1));
        Assert.Equal(isEither, cards.AssociateElementWithFlashCard(one, ofOther));
        Assert.True(cards.AssociateElementWithFlashCard(other, isEither ? ofOne : ofOther));
    }

    /// <summary>くだもの may lie on the apple, but りんご then never on the grapes.</summary>
    [Theory]
    [InlineData("en-US")]
    [InlineData("fr-FR")]
    public void WhateverIsTriedFirstNoWordComesOntoACardThatDoesNotShowIt(string language)
    {
        game.Dispose();
        using var played = new LessonGame(language);
        var boards = Asset<LessonDataList>("lessons/all").Value.OfType<WordLessonData>().SelectMany(played.Exercises).OfType<FlashCardAssociationExercice>();
        foreach (var words in boards.Select(static x => x.Entries))
            for (var i = 0; i < 30; i++)
            {
                var cards = new FlashCardAssociationExercice(words, words[0]);
                var pairs = words.SelectMany(_ => Enumerable.Range(0, words.Length), static (word, card) => (Word: word, Card: card)).ToList();
                pairs.Shuffle();
                var matched = new HashSet<DictionaryEntry>();
                foreach (var (word, card) in pairs.Concat(pairs))
                {
                    var shown = cards.GetFlashCard(card);
                    if (matched.Contains(word) || shown.IsAssociationDone || !cards.AssociateElementWithFlashCard(word, card)) continue;
                    matched.Add(word);
                    var isShown = word == shown.Entry || (shown.Entry.IsImageElligibleForTest
                        ? shown.Entry.AlsoPicturedKeys.Contains(word.Key) : shown.Entry.Meaning.Split(", ").All(word.Meaning.Split(", ").Contains));
                    Assert.True(isShown, $"{word} on the card of {shown.Entry}");
                }
                Assert.True(cards.IsFinished());
            }
    }

    string Kinds(string lesson) => string.Concat(game.Exercises(game.Lesson(lesson)).Select(static x => x switch
    {
        WriteEntryReadingExercice => 'R',
        PutSentenceInCorrectOrderExercice => 'S',
        FlashCardAssociationExercice => 'C',
        _ => '?',
    }));

    string[] Answers(string lesson) =>
        [.. game.Exercises(game.Lesson(lesson)).Cast<WriteConjugationFormExercice>().Select(static x => x.Answer).Order(StringComparer.Ordinal)];

    void Learn(params string[] words)
    {
        foreach (var word in words) game.All.Discoveries.UnlockWord(word, save: false);
    }
}
