using Xunit;
using Zentoria.Dictionary.Words;
using Zentoria.Lessons.Exercices;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Options;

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

    [Fact]
    public void TwoPicturesThatShowBothWordsTakeEither()
    {
        var words = Asset<JapaneseWordDictionary>("dictionary/words");
        var (sound, ring) = (words.Get("K00553")!, words.Get("K00554")!);
        var cards = new FlashCardAssociationExercice([sound, ring], sound);
        var (ofSound, ofRing) = (cards.GetFlashCard(0), cards.GetFlashCard(1));
        Assert.True(cards.AssociateElementWithFlashCard(sound, ofRing) && !cards.IsFinished());
        Assert.True(cards.AssociateElementWithFlashCard(ring, ofSound) && cards.IsFinished());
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
