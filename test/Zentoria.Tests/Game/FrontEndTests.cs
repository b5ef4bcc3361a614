using SkiaSharp;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Game.FrontEnd;
using Zentoria.Game.Slots;
using Zentoria.Game.Start;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Online.Accounts;
using Zentoria.Save.Player;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Variables;
using Zentoria.World.Skins;

namespace Zentoria.Tests.Game;

public sealed class FrontEndTests : IDisposable
{
    readonly TestGame game = new(ZentoriaGame.FirstScene, 640, 360);

    public void Dispose() => game.Dispose();

    [Fact]
    public void BackClosesOneThingAtATimeThenAsksWhetherToQuit()
    {
        var stack = Asset<UIScreenStack>("screens/stack");
        Open("Options", "LanguageTab", "DropDown");
        Assert.NotNull(game.FindOrNone("DropDown/Panel"));

        Back();
        Assert.Null(game.FindOrNone("DropDown/Panel"));
        Assert.Equal(Asset<UIScreen>("screens/options"), stack.GetLast());
        Back();
        Assert.True(stack.IsEmpty);
        Back();
        Assert.Equal(Asset<UIScreen>("screens/confirmation"), stack.GetLast());
        game.Click("Popup/Confirm");
        Assert.True(game.App.QuitRequested);

        void Back()
        {
            game.Tap(Key.Escape);
            game.Seconds(.5);
        }
    }

    /// <summary>And the size it had before can be chosen again.</summary>
    [Fact]
    public void TheSizeOfAWindowThatWasPulledLargerIsNamed()
    {
        game.Resize(1280, 720);
        DisplayOptions.Instance.Resolution.Value = 0;
        Open("Options", "DisplayTab");
        Assert.Equal("1280x720 60Hz", Named());
        game.Resize(1300, 800);
        Assert.Equal("1300x800", Named());
        game.Get<DropDown>("Resolution/DropDown").Value = 0;
        game.Frames(2);
        Assert.Equal(("1280x720 60Hz", 1280), (Named(), game.Screen.Size.Width));

        string Named() => game.Get<Text>("Resolution/DropDown").Value;
    }

    /// <summary>Below the screen's edge lie options that no list covers.</summary>
    [Fact]
    public void KeysStayInAnOpenList()
    {
        Open("Options", "DisplayTab", "Resolution/DropDown");
        for (var moves = 0; moves < 5; moves++)
        {
            game.Tap(Key.DownArrow);
            game.Seconds(.2);
        }
        Assert.Equal("Row", game.Chosen?.Object.Name);
    }

    [Theory]
    [InlineData(.08)]
    [InlineData(.25)]
    [InlineData(.4)]
    public void WhoDoubleClicksIsAskedAllTheSame(double pause)
    {
        var stack = Asset<UIScreenStack>("screens/stack");
        game.Seconds(1);
        var first = game.Find("First").Rect();
        for (var clicks = 0; clicks < 2; clicks++)
        {
            game.Devices.Click(first.ToScreen(first.Rect.Center));
            game.Seconds(pause);
        }
        game.Seconds(1);
        Assert.Equal(Asset<UIScreen>("screens/invitation"), stack.GetLast());
        game.Click("First");
        game.Seconds(1);
        Assert.True(stack.IsEmpty);
    }

    [Theory]
    [InlineData("", null)]
    [InlineData("   ", null)]
    [InlineData(" a  ", null)]
    [InlineData("  Io ", "Io")]
    [InlineData("<b>", "<b>")]
    public void ANameIsStoredWithoutTheSpaceAroundIt(string typed, string? stored)
    {
        var name = Asset<CharacterNameSavedDataHolder>("saves/playerName");
        name.ChangeName("Mika");
        Asset<UIScreen>("screens/playerName").Open();
        game.Seconds(.5);
        var field = game.Get<InputField>("NameField");
        Assert.Equal("Mika", field.Value);
        field.Value = typed;
        Assert.Equal(stored is not null, game.Get<Button>("Confirm").Interactable);
        game.Click("Confirm");
        Assert.Equal(stored ?? "Mika", name.CharacterName);
        Assert.Equal(stored is null, Asset<UIScreen>("screens/playerName").IsInStack.Value);
    }

    [Fact]
    public void WhoeverTypesANameAndThenTakesAGamepadFindsKeysForIt()
    {
        Asset<UIScreen>("screens/playerName").Open();
        game.Seconds(.5);
        game.Type("M");
        var hands = new Hands(game, Way.Gamepad);
        hands.Confirm();
        hands.Use("Row1/I");
        Assert.Equal("Mi", game.Get<InputField>("NameField").Value);
    }

    [Fact]
    public void ANumberIsChosenAmongThoseOffered()
    {
        GameOptions.Instance.TestQuestionNumber.SetValue(15);
        game.Click("Options");
        game.Seconds(.5);
        game.Click("GameTab");
        game.Seconds(.5);
        Assert.DoesNotContain(Offered(), static x => x.IsOn);
        game.Click("TestLength20");
        Assert.Equal(20, GameOptions.Instance.TestQuestionNumber.Value);
        Assert.Equal("TestLength20", Assert.Single(Offered(), static x => x.IsOn).Object.Name);

        IEnumerable<Toggle> Offered() => game.Find("TestLengthNumbers").Children.Select(static x => x.Get<Toggle>()!);
    }

    [Theory]
    [InlineData(1, false, false)]
    [InlineData(2, false, true)]
    [InlineData(2, true, false)]
    public void OnlyOtherJourneysCanBeTakenUpAndNeverTheLastOne(int count, bool isCurrent, bool isUsable)
    {
        var name = Asset<CharacterNameSavedDataHolder>("saves/playerName");
        if (isCurrent) name.SetSaveFolder("a");
        var model = LoadGameViewModel.From("a", name, Asset<BattleSavedDataHolder>("saves/battles"), Asset<GameDurationSavedDataHolder>("saves/duration"),
            Asset<SkinSavedDataHolder>("saves/skin"), Asset<BackEndCredentialSaveDataHolder>("saves/account"), count,
            Asset<LanguageVariable>("languages/main").Value!);
        Assert.Equal((isUsable, isUsable, isUsable, "??"), (model.IsInteractable, model.DisplayBackground, model.DisplayDeleteButton, model.Name));
    }

    [Fact]
    public void AnswersHaveOtherColoursForTheColourBlind()
    {
        var colours = ColorConstants.Instance;
        Assert.Equal((new SKColor(0xFFD04648), new SKColor(0xFF6DAA2C)), (colours.WrongColor, colours.CorrectColor));
        AccessibilityOptions.Instance.ColorBlind.SetValue(true);
        Assert.Equal((new SKColor(0xFFD27D2C), new SKColor(0xFF6DC2CA)), (colours.WrongColor, colours.CorrectColor));
    }

    [Fact]
    public void EverybodyIsThanked()
    {
        string english = CreditsText.GetText(Asset<Language>("languages/english")), french = CreditsText.GetText(Asset<Language>("languages/french"));
        Assert.Contains("<b>KanjiVG, © Ulrich Apel</b>\nStroke order", english);
        Assert.Contains("<b>KanjiVG, © Ulrich Apel</b>\nOrdre des traits", french);
        Assert.DoesNotContain(english + french, static x => x is '|' or '`' or '[');
        var names = new StringArrayDataHolder();
        names.SetValue(["Zeta", "alpha", "Mu"]);
        Assert.EndsWith("\n\n<b>alpha</b>\n<b>Mu</b>\n<b>Zeta</b>\n", new SpecialThanksListText().With("specialThanksList", names).GetText());
    }

    [Fact]
    public void LettersOverTheBayFadeAwayBeforeTheyAreGone()
    {
        var letters = game.Find("Letters").Children;
        var gone = 0;
        for (var i = 0; i < 1800; i++)
        {
            var seen = letters.Where(static x => x.Active).ToArray();
            game.Frames(1);
            foreach (var letter in seen.Where(static x => !x.Active))
            {
                gone++;
                Assert.Equal(0, letter.GetInChildren<CanvasGroup>(includeInactive: true)!.Alpha);
            }
        }
        Assert.True(gone > 10);
    }

    [Fact]
    public void OneGameRunsAtATime()
    {
        var folder = Directory.CreateTempSubdirectory("zentoria-running-").FullName;
        using (var first = RunningGame.TryBegin(folder))
        {
            Assert.NotNull(first);
            Assert.Null(RunningGame.TryBegin(folder));
        }
        using var next = RunningGame.TryBegin(folder);
        Assert.NotNull(next);
    }

    void Open(params string[] oneAfterTheOther)
    {
        foreach (var name in oneAfterTheOther)
        {
            game.Click(name);
            game.Seconds(.5);
        }
    }
}
