using System.Diagnostics;
using Xunit;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Scenes;
using Zentoria.Exams;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Questions;
using Zentoria.Exams.Reviews;
using Zentoria.Exams.Summary;
using Zentoria.Exams.Views;
using Zentoria.Interface.Screens;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Exams;

public sealed class TestScreenTests : IDisposable
{
    readonly ExamGame exam = new();
    readonly SceneObject screen = new("Test");
    readonly TestDataContainer test;

    public TestScreenTests() => test = screen.AddComponent<TestDataContainer>();

    public void Dispose() => exam.Dispose();

    DictionaryEntry Word(string key) => exam.Game.Words.Get(key)!;

    void Show()
    {
        exam.Game.App.Scenes.Active.Add(screen);
        exam.Game.Frames(2);
    }

    [Fact]
    public void TheVerdictIsHeardBeforeTheWord()
    {
        screen.AddComponent<AudioSource>();
        screen.AddComponent<TestAnswerSoundEffectHandler>().With("soundEffectData", Asset<TestSoundEffectData>("exams/answer-sounds"));
        screen.AddComponent<TestAnswerAudioPlayer>();
        Show();
        var sentence = exam.Game.Sentences.GetMainExempleSentence("K00005")!;
        test.SetTest(new SimpleTest(0, new WordReadingFromAudioOpenQuestion(Word("K00005"), sentence, exam.Game.All)));
        test.StartTest();
        var question = Listen(1);
        test.AnswerCurrentQuestion("やま", waitBeforeGoingToNextQuestion: false);
        var answer = Listen(2);
        Assert.Equal([Asset<TestSoundEffectData>("exams/answer-sounds").GetAnswerSound(false)!, question[0]], answer);
    }

    [Fact]
    public void ASmartTestGoesOnWhenItsScreenOpensAgain()
    {
        var variable = Asset<LanguageTestVariable>("exams/current-test");
        var display = Asset<UIScreen>("screens/options");
        screen.AddComponent(new UIScreenDisplayer().With("screen", display).With("content", new SceneObject("Content")));
        screen.AddComponent<TestStarterOnScreenOpened>().With("currentTest", variable)
            .With("wordsDueDate", Asset<LearningWordsSaveDataHolder>("dictionary-saves/reviews"));
        Show();
        var (first, second) = (CreateSmartTest(), CreateSmartTest());
        Assert.Same(first, Open(first));
        Assert.Same(first, Open(second));
        test.FinishTest();
        Assert.Same(second, Open(second));
        Assert.True(test.IsTestRunning);
        var simple = new SimpleTest(0, new SimpleQuestion());
        Assert.Same(simple, Open(simple));

        LanguageTest? Open(LanguageTest prepared)
        {
            display.Close();
            exam.Game.Frames(3);
            variable.SetValue(prepared);
            display.Open();
            exam.Game.Frames(3);
            return test.CurrentTest.Value;
        }
    }

    [Fact]
    public void ASentenceStandsBesideEveryQuestionAboutAWord()
    {
        var sentence = screen.AddComponent<ExempleSentenceDataContainer>();
        var word = screen.AddComponent<DictionaryEntryDataContainer>();
        screen.AddComponent<ExempleSentenceDataSetterFromTestQuestion>().With("exempleSentences", exam.Game.Sentences);
        Show();
        var (eat, forms) = (Word("K00048"), exam.MaterialAt(99, 99).ConjugationForms.Where(static x => x.ConjugableType.Key == "verb").ToArray());
        var polite = forms.First(static x => x.Form.Tag == "bv");
        test.SetQuestion(new ConjugationOpenQuestion(eat, forms.First(static x => x.Form.Tag == "te"), polite));
        Assert.Same(eat, word.Value);
        Assert.Contains(eat.Key, sentence.Value!.AllDictionaryEntryKeys);
        test.SetQuestion(new SimpleQuestion());
        Assert.Equal((null, null), (word.Value, sentence.Value));
    }

    /// <summary>なな is asked, and the only sentence that is known has しち.</summary>
    [Fact]
    public void NoSentenceBesideAQuestionReadsTheWordOtherwise()
    {
        var sentence = screen.AddComponent<ExempleSentenceDataContainer>();
        screen.AddComponent<DictionaryEntryDataContainer>();
        screen.AddComponent<ExempleSentenceDataSetterFromTestQuestion>().With("exempleSentences", exam.Game.Sentences);
        Show();
        exam.Game.Complete("p1g13");
        var seven = Word("K00162");
        Assert.Single(exam.Game.Sentences.GetExempleSentences(seven.Key, onlyUnlocked: true)!);
        test.SetQuestion(new WordReadingWithoutExempleOpenQuestion(seven));
        Assert.Null(sentence.Value);
    }

    [Fact]
    public void OnlyReviewsArePlayedAgainWithNewQuestions()
    {
        var variable = Asset<LanguageTestVariable>("exams/current-test");
        var game = exam.Game;
        game.Reviews.Load(Zentoria.Tests.Dictionary.DictionaryGame.Slot);
        game.Reviews.AddNewWord("K00005", save: false);
        game.Discoveries.UnlockWord("K00005", save: false);
        var replay = screen.AddComponent<CurrentTestReplayGenerator>().With("currentTest", variable).With("material", Asset<ExamMaterial>("exams/material"));
        Assert.Null(replay.GenerateTest());
        variable.SetValue(new SimpleTest(0));
        Assert.Null(replay.GenerateTest());
        variable.SetValue(CreateSmartTest());
        Assert.Equal([Word("K00005")], Assert.IsType<SmartTest>(replay.GenerateTest()).GetQuestions().Select(static x => x.Topic));
    }

    SmartTest CreateSmartTest() => new(new SmartTestConfig(), [Word("K00005"), Word("K00006")], exam.MaterialAt(0, 4));

    /// <summary>The next clips to be heard. They are decoded beside the game, which takes its time on a busy machine.</summary>
    List<AudioClip> Listen(int count)
    {
        var heard = new List<AudioClip>();
        for (var watch = Stopwatch.StartNew(); heard.Count < count && watch.Elapsed.TotalSeconds < 60;)
        {
            exam.Game.Frames();
            foreach (var voice in AudioOutput.Current.Playing)
                if (!heard.Contains(voice.Clip)) heard.Add(voice.Clip);
            Thread.Sleep(1);
        }
        return heard;
    }
}
