using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Exams;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Reviews;
using Zentoria.Save.Manager;

namespace Zentoria.Testing;

/// <param name="Asked">Words of all reviews.</param>
/// <param name="Waiting">Words that are due when the learner stops.</param>
/// <param name="Kept">Words that the learner would still know a month later without another evening.</param>
/// <param name="MostDue">The largest number that the review screen gave as due today.</param>
public sealed record LearnerDay(int Number, int Asked, int NewWords, int Words, int Waiting, int Mastered, int Kept, int MostDue,
    TimeSpan Reviewing, TimeSpan Played);

/// <summary>How somebody learns, and how far they follow the game.</summary>
/// <param name="Known">How often a word is known that is asked when it is due.</param>
/// <param name="IsAway">Days without an evening.</param>
/// <param name="StopsWhenTold">Reviews end with “Enough for today”, even if words would like to be asked.</param>
/// <param name="TakesNewWords">Whatever teachers say.</param>
/// <param name="OnlyDue">Reviews end with the words of the day, however many wait behind them.</param>
public sealed record LearnerHabits(
    double Known, int Minutes, Func<int, bool> IsAway, bool StopsWhenTold = false, bool TakesNewWords = false, bool OnlyDue = false)
{
    public static readonly LearnerHabits Ordinary = new(.85, 30, static day => day is 6 or 13 or 20 or 27 or 45 or 52 or (>= 33 and <= 37));

    public static readonly IReadOnlyDictionary<string, LearnerHabits> All = new Dictionary<string, LearnerHabits>
    {
        ["ordinary"] = Ordinary,
        ["slow"] = new(.75, 15, static day => day % 3 == 2),
        ["keen"] = new(.91, 45, static _ => false),
        ["three weeks away"] = Ordinary with { IsAway = static day => day is >= 25 and < 46 },
        ["stops at enough"] = Ordinary with { StopsWhenTold = true },
        ["only words of today"] = Ordinary with { OnlyDue = true },
        ["always new words"] = Ordinary with { StopsWhenTold = true, TakesNewWords = true },
    };
}

/// <summary>
/// Somebody who plays an evening a day and does what the game proposes: the words of the day, old words before new ones, an end
/// where a teacher says that it is enough. They know a word when it is asked in time with the chance given, and forget what waits.
/// Tests, battles and schedule are those of the game; only the answers and the time they take are made up.
/// </summary>
public sealed class Learner
{
    /// <summary>To read a question and know the answer, then for each letter typed and each block set.</summary>
    const double secondsToChoose = 5, secondsToThink = 3, secondsOfLetter = .7, secondsOfBlock = 1.5;
    /// <summary>To see the verdict and go on; a wrong answer is looked at longer.</summary>
    const double secondsAfterRightAnswer = 1.5, secondsAfterWrongAnswer = 4;
    /// <summary>The way into a review and out of it, with a look at the summary.</summary>
    const double secondsAroundReview = 8;
    /// <summary>Walking, talking, the lesson and its exercises: the story played through brings two words a minute.</summary>
    const double minutesOfLesson = 6;
    /// <summary>What both sides say, and the result.</summary>
    const double secondsAroundBattle = 20;
    /// <summary>What was wrong a moment ago is mostly known now.</summary>
    const double knownAfterMistake = .9;

    static readonly TimeSpan battleTime = TimeSpan.FromMinutes(2), shortestMemory = TimeSpan.FromHours(12), month = TimeSpan.FromDays(30);

    readonly Random dice;
    readonly LearnerHabits habits;
    readonly TestClock clock;
    readonly DateTimeOffset start;
    readonly Queue<WordLessonData> lessons;
    readonly Queue<BattleData> battles;
    readonly Dictionary<string, (DateTimeOffset Seen, TimeSpan Holds)> memories = [];
    TimeSpan reviewing;
    BattleData? lastFought;
    int asked, mostDue;

    public Learner(App app, LearnerHabits? habits = null, int seed = 1)
    {
        (this.habits, dice) = (habits ?? LearnerHabits.Ordinary, new Random(seed));
        clock = (TestClock)app.Services.Get<TimeProvider>();
        start = clock.Now.Date.AddHours(19);
        SaveManager.Instance!.LoadSaveSlot("learner");
        lessons = new(Asset<LessonDataList>("lessons/all").Value.OfType<WordLessonData>());
        battles = new(Asset<BattleDataList>("battles/all").Value.OrderBy(static x => x.Prefecture).ThenBy(static x => x.GroupMax));
    }

    static LearningWordsSaveDataHolder Words => Asset<LearningWordsSaveDataHolder>("dictionary-saves/reviews");
    static WordsSavedDataHolder Discoveries => Asset<WordsSavedDataHolder>("dictionary-saves/discoveries");
    static JapaneseWordDictionary Dictionary => Asset<JapaneseWordDictionary>("dictionary/words");
    static ExamMaterial Material => Asset<ExamMaterial>("exams/material");
    static LearningPace Pace => Asset<LearningPace>("dictionary/pace");

    /// <summary>One evening.</summary>
    public LearnerDay Play(int number)
    {
        var evening = clock.Now = start.AddDays(number);
        (reviewing, asked, mostDue) = (TimeSpan.Zero, 0, 0);
        Words.RefreshWordsToReviewTodayIfNeeded();
        ReviewWhatWaits();
        var isAdvised = habits.TakesNewWords;
        while (TimeLeft() >= TimeSpan.FromMinutes(minutesOfLesson) && lessons.Count > 0)
        {
            if (!isAdvised && Pace.Advice is not PaceAdvice.GoOn and var advice)
            {
                isAdvised = true;
                if (advice != PaceAdvice.OldWordsFirst) break;
                Review(SmartTestGenerationUtils.GenerateQuickTest(Material, Pace.OldWordsToLetIn));
            }
            Learn(lessons.Dequeue());
        }
        // The new ones, before the game is closed.
        ReviewWhatWaits();
        // Who has answered enough for today, but not everything, is sent to old rivals.
        while (Pace.WaitingCount >= 10 && lastFought is not null && TimeLeft() > battleTime) Fight(lastFought);
        return new LearnerDay(number, asked, Words.GetNewWordsLearntTodayCount(), Words.Count, Pace.WaitingCount,
            Words.GetElementsCount(LearningStatus.Mastered, allowOverlap: true), (int)memories.Keys.Sum(x => Memory(x, month)), mostDue,
            reviewing, clock.Now - evening);

        TimeSpan TimeLeft() => TimeSpan.FromMinutes(habits.Minutes) - (clock.Now - evening);
    }

    /// <summary>The words of the day, then ten more as long as there are ten and the game does not say that it is enough.</summary>
    void ReviewWhatWaits()
    {
        mostDue = Math.Max(mostDue, Words.GetWordsToReviewTodayTotalCount());
        Patience.While(() => !Pace.IsDayFull
            && (Words.GetWordsToReviewTodayTotalCount() > 0 || (!habits.OnlyDue && (habits.StopsWhenTold ? !Pace.IsEnough : Pace.WaitingCount >= 10))),
            () => Review(SmartTestGenerationUtils.GenerateTest(Material)));
    }

    void Review(SmartTest test)
    {
        var from = clock.Now;
        Take(test);
        Spend(secondsAroundReview);
        asked += test.TotalQuestions;
        reviewing += clock.Now - from;
    }

    void Learn(WordLessonData lesson)
    {
        Spend(minutesOfLesson * 60);
        foreach (var word in Dictionary.GetWordsFromLesson(lesson))
        {
            Discoveries.UnlockWord(word.Key, save: false);
            Words.AddNewWord(word.Key, save: false);
            Remember(word, wasKnown: true);
        }
        Words.Save();
        Spend(1);
        // Whoever asks about these words waits behind the last of them.
        while (battles.Count > 0 && IsReadyFor(battles.Peek(), lesson)) Fight(lastFought = battles.Dequeue());
    }

    static bool IsReadyFor(BattleData battle, WordLessonData lesson) =>
        battle.Prefecture < lesson.Prefecture || (battle.Prefecture == lesson.Prefecture && battle.GroupMax <= lesson.Group);

    void Fight(BattleData battle)
    {
        var words = BattleTestGenerationUtils.GetWordsForBattle(battle, Dictionary, Material.Forms.GetUnlockedFormsForTest(), Words);
        Take(new BattleTest(words, battle.TestConfig, Material.GetKnown()));
        Spend(secondsAroundBattle);
    }

    void Take(LanguageTest test)
    {
        test.StartTest();
        while (test.NextQuestion() is { } question)
        {
            Spend(SecondsFor(question.Answer));
            var word = (DictionaryEntry)question.Topic;
            var isKnown = dice.NextDouble() < (question.IsAlreadyAnswered ? knownAfterMistake : Memory(word.Key));
            if (!question.IsAlreadyAnswered) Remember(word, isKnown);
            test.AnswerCurrentQuestion(isKnown ? question.Answer.GetFirstAnswer() : "");
            Spend(isKnown ? secondsAfterRightAnswer : secondsAfterWrongAnswer);
        }
        test.FinishTest();
        TestElementsDueDateUpdater.Review(test.GetQuestions(), Words);
        test.Dispose();
    }

    /// <summary>Until somebody has answered who need not search long.</summary>
    public static double SecondsFor(QuestionAnswer answer) => answer switch
    {
        OpenQuestionAnswer open => secondsToThink + secondsOfLetter * open.GetFirstAnswer().Length,
        QuestionAnswerByBlocks blocks =>
            secondsToThink + secondsOfBlock * blocks.SentenceByBlocks.GetBlocks().Count(static x => x.IsMovable() && !x.IsParasite()),
        _ => secondsToChoose,
    };

    /// <summary>The chance to know it: the given one after as long as it holds. Forgetting is quick at first, then slower.</summary>
    double Memory(string word, TimeSpan later = default) =>
        memories.TryGetValue(word, out var memory) ? 1 / (1 + (1 / habits.Known - 1) * ((clock.Now + later - memory.Seen) / memory.Holds)) : habits.Known;

    /// <summary>
    /// What is known after a while holds twice as long, what is not known half as long; but who has just read the answer keeps it
    /// for half a day. To be asked again at once teaches nothing.
    /// </summary>
    void Remember(DictionaryEntry entry, bool wasKnown)
    {
        var holds = shortestMemory;
        if (memories.TryGetValue(entry.Key, out var memory))
            holds = !wasKnown ? memory.Holds / 2 : clock.Now - memory.Seen < memory.Holds / 2 ? memory.Holds : memory.Holds * 2;
        memories[entry.Key] = (clock.Now, holds < shortestMemory ? shortestMemory : holds);
    }

    void Spend(double seconds) => clock.Now += TimeSpan.FromSeconds(seconds);
}
