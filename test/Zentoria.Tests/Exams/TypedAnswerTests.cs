using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Exams;
using Zentoria.Exams.Questions;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Exams;

/// <summary>An answer in kana, character by character.</summary>
public sealed class TypedAnswerTests : IDisposable
{
    readonly TestGame game = new("tottoriCafe", 1920, 1080);

    public void Dispose() => game.Dispose();

    /// <summary>The visible places, an empty one as a low line.</summary>
    string Places => game.FindOrNone("Places") is { } places
        ? string.Concat(places.Children.Where(static x => x.Active).Select(static x => x.GetInChildren<Text>()!.Value is { Length: > 0 } text ? text : "_"))
        : game.Find("Typed").GetInChildren<Text>()!.Value;

    static UnlockableConjugationForm Form(string key) => Asset<UnlockableConjugationForm>("dictionary-forms/" + key);

    void Ask(string word) => Ask(new WordReadingWithoutExempleOpenQuestion(Asset<JapaneseWordDictionary>("dictionary/words").Get(word)!));

    void Ask(TestQuestion question)
    {
        Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(2, question));
        Asset<UIScreen>("screens/test").Open();
        game.Seconds(.8);
    }

    [Fact]
    public void ItsLengthIsSeenAndEachCharacterIsJudged()
    {
        Ask("K00048");
        Assert.Equal("____", Places);
        game.Type("tan");
        Assert.Equal("たn__", Places);
        game.Tap(Key.Enter);
        game.Seconds(.2);
        Assert.Equal("たん・・", Places);
        game.Click("Next");
        game.Seconds(.3);
        Assert.Equal("____", Places);
        game.Devices.Compose("たべ");
        game.Frames(3);
        Assert.Equal("たべ", Places);
    }

    [Fact]
    public void AWaitingLetterIsCompleted()
    {
        Ask("K00048");
        game.Type("tabemas");
        game.Tap(Key.Enter);
        game.Seconds(.2);
        Assert.Equal(new LocalizedString("Test/Almost/Letters").GetText(), game.Get<Text>("Reason").Value);
        game.Type("u");
        game.Tap(Key.Enter);
        game.Seconds(.2);
        Assert.Equal(1, Asset<LanguageTestVariable>("exams/current-test").Value!.GetQuestions()[0].CorrectAnswerCount);
    }

    /// <summary>An input method likes to write kanji. The next answer begins in the chosen field, or its first letter would be lost.</summary>
    [Theory]
    [InlineData("食べます", "Test/Almost/Kanji")]
    [InlineData("タベマス", "Test/Almost/Script")]
    [InlineData("tabmasu", "Test/Almost/Letters")]
    public void WhatIsNoAnswerCostsNothing(string typed, string reason)
    {
        Ask("K00048");
        var test = Asset<LanguageTestVariable>("exams/current-test").Value!;
        game.Type(typed);
        game.Tap(Key.Enter);
        game.Seconds(.2);
        game.Screenshot("typed-other-script");
        Assert.Equal(new LocalizedString(reason).GetText(), game.Get<Text>("Reason").Value);
        Assert.Equal(0, test.GetQuestions()[0].TotalAnswerCount);
        Assert.True(game.Get<InputField>("Field").IsFocused);
        game.Devices.Compose("たべ");
        game.Frames(3);
        Assert.Equal("たべ", Places);
        game.Devices.Compose("");
        game.Type("1 ta#be2masu.");
        game.Tap(Key.Enter);
        game.Seconds(.2);
        Assert.Equal(1, test.GetQuestions()[0].CorrectAnswerCount);
    }

    [Fact]
    public void EachKanaIsSaidOnceInWhateverRhythmItIsTyped()
    {
        Ask("K00048");
        for (var frames = 12; frames < 24; frames++)
        {
            var before = game.Sounds.Entries.Count;
            game.Click("KanaPad/Sa");
            game.Frames(frames);
            game.Click("KanaPad/Ka");
            game.Seconds(1);
            Assert.Single(game.Sounds.Entries.Skip(before), static x => x.Clip.Address == "Kana/ka");
            game.Click("KanaPad/Delete");
            game.Click("KanaPad/Delete");
        }
    }

    [Fact]
    public void AWrongFormIsAnsweredWithItsRule()
    {
        Ask(new ConjugationOpenQuestion(Asset<JapaneseWordDictionary>("dictionary/words").Get("K00186")!, Form("vDict"), Form("vTe")));
        game.Type("yomitte");
        game.Tap(Key.Enter);
        game.Seconds(.2);
        game.Screenshot("typed-form");
        Assert.Equal("The rule: む, ぶ, ぬ → んで", game.Get<Text>("Reason").Value);
    }

    /// <summary>On the way きにょうび stands there.</summary>
    [Theory]
    [InlineData("kinyoubi", true)]
    [InlineData("kinnyoubi", true)]
    [InlineData("kin'youbi", false)]
    public void WhoDoesNotKnowHowToTypeNIsRightAndIsTold(string typed, bool isTold)
    {
        Ask("K00271");
        game.Type(typed);
        game.Tap(Key.Enter);
        game.Seconds(.2);
        game.Screenshot("typed-n");
        Assert.Equal(1, Asset<LanguageTestVariable>("exams/current-test").Value!.GetQuestions()[0].CorrectAnswerCount);
        Assert.Equal(("きんようび", isTold), (Places, game.Get<Text>("Reason").Value.Contains(new LocalizedString("Test/Typed/N").GetText())));
    }

    [Fact]
    public void WhoeverTypesTooMuchStaysInTheField()
    {
        Ask(new ConjugationOpenQuestion(Asset<JapaneseWordDictionary>("dictionary/words").Get("K00111")!, Form("nDict"), Form("nDewaArimasen")));
        game.Type("daijoubudehaarimasenkaa");
        game.Seconds(.2);
        AssertInside();
        game.Tap(Key.Enter);
        game.Seconds(.2);
        game.Screenshot("typed-too-much");
        AssertInside();
        game.Click("Next");
        game.Seconds(.3);
        Assert.Equal(1, game.Find("Places").Transform.LocalScale.X);

        void AssertInside()
        {
            Assert.Equal("だいじょうぶではありませんかあ", Places);
            var (field, places) = (Letters.PlaceOf(game.Find("Field").Rect()), game.Find("Places").Children.Where(static x => x.Active));
            Assert.All(places.Select(static x => Letters.PlaceOf(x.Rect())), x => Assert.True(x.Min.X >= field.Min.X && x.Max.X <= field.Max.X));
        }
    }

    [Fact]
    public void ItsLengthStaysHiddenFromWhoWantsThat()
    {
        GameOptions.Instance.HideNumberOfCharactersInputClue.SetValue(true);
        Ask("K00048");
        Assert.Equal("", Places);
        game.Type("ta");
        Assert.Equal("た", Places);
        game.Tap(Key.Enter);
        game.Seconds(.2);
        Assert.Equal("た・・・", Places);
        game.Screenshot("typed-hidden-length");
        game.Click("Next");
        game.Seconds(.3);
        Assert.Equal("", Places);
    }
}
