using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Game.Introduction;
using Zentoria.Interface.Features;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Localization;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Texts;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;

namespace Zentoria.Tests.Game;

public sealed class IntroductionTests : IDisposable
{
    readonly TestGame game = new("empty", 640, 360);

    static SceneTagSaveData Place => Asset<SceneTagSaveData>("saves/scene");

    IntroductionDataContainer Introduction => game.App.Scenes.FindComponents<IntroductionDataContainer>()[0];

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhoLeavesInTheMiddleGoesOnThere()
    {
        BeginJourney();
        GoTo(IntroductionScreenType.Kanji);
        var step = Introduction.CurrentStepIndex;
        SaveManager.Instance!.CloseSlot();
        game.App.Scenes.LoadNow("empty", SceneLoadMode.Single);
        SaveManager.Instance.Load();
        var heard = game.Sounds.Entries.Count;
        game.Until(() => game.FindOrNone("Speech") is not null && !SceneLoader.Instance!.IsBusy, 20);
        Assert.Equal(step, Introduction.CurrentStepIndex);
        Assert.Null(game.FindOrNone("Before"));
        Assert.Contains(game.Sounds.Entries.Skip(heard),
            static x => x.Clip.Address == Asset<SceneReferenceHolder>("gameScenes/introduction").Music!.Address);

        // He has come down the aisle long ago, and waits for the reader.
        GoTo(IntroductionScreenType.Razezu);
        step = Introduction.CurrentStepIndex;
        game.Seconds(8);
        Assert.Equal(step, Introduction.CurrentStepIndex);
    }

    [Fact]
    public void AKanaNameThatWasGivenUpIsGone()
    {
        game.App.Scenes.LoadNow("takamatsu", SceneLoadMode.Single);
        game.Seconds(1);
        Asset<CharacterNameSavedDataHolder>("saves/playerName").ChangeName("Mika");
        var screen = Asset<UIScreen>("screens/playerName");
        screen.Open();
        game.Seconds(1);
        game.Click("KanaTab");
        game.Seconds(.5);
        game.Get<VirtualKeyboardInputData>("KanaPad").SetValue("みみ", appendCarret: true, fromInputField: false);
        game.Frames(2);
        Assert.True(game.Get<Button>("ConfirmKana").Interactable);
        screen.Close();
        game.Seconds(1);
        screen.Open();
        game.Seconds(1);
        Assert.False(game.Get<Button>("ConfirmKana").Interactable);
    }

    [Theory]
    [InlineData("ken", true, "けん")]
    [InlineData("ken", false, "けん")]
    [InlineData("taroutaroutaroumichi", true, "たろうたろうたろうみち")]
    [InlineData("taroutaroutaroumimichi", true, "たろうたろうたろうみみち")]
    [InlineData("taroutaroutaroutaroutarou", true, "たろうたろうたろうたろう")]
    public void AKanaNameIsTakenAsItStandsThere(string typed, bool byKey, string stored)
    {
        game.App.Scenes.LoadNow("takamatsu", SceneLoadMode.Single);
        game.Seconds(1);
        var screen = Asset<UIScreen>("screens/playerName");
        screen.Open();
        game.Seconds(1);
        game.Click("KanaTab");
        game.Seconds(.5);
        game.Type(typed);
        game.Frames(2);
        Assert.StartsWith(stored[..^1], game.Get<InputField>("KanaField").Value);
        Assert.InRange(game.Get<InputField>("KanaField").Value.Length, 2, 12);
        if (byKey) game.Tap(Key.Enter);
        else game.Click("KanaPad/Validate");
        game.Seconds(1);
        Assert.Equal((stored, false), (Asset<CharacterNameSavedDataHolder>("saves/playerName").CharacterName, screen.IsInStack.Value));
    }

    [Fact]
    public void ANameIsAnsweredKindlyUntilItSuits()
    {
        BeginJourney();
        GoTo(IntroductionScreenType.PlayerName);
        game.Until(() => game.FindOrNone("NameField") is not null);
        game.Click("NameField");
        game.Type("   ");
        Assert.Equal("", game.Get<InputField>("NameField").Value);
        game.Type("N");
        Assert.False(game.Get<Button>("Name/Ready").Interactable);
        game.Tap(Key.Enter);
        var tooShort = game.Get<Text>("AdviceWords").Value;
        Assert.NotEqual("", tooShort);

        // Typing alone takes up the field again.
        game.Type("Nananananana");
        Assert.Equal("", game.Get<Text>("AdviceWords").Value);
        game.Type("n");
        Assert.NotEqual("", game.Get<Text>("AdviceWords").Value);
        Assert.NotEqual(tooShort, game.Get<Text>("AdviceWords").Value);
        game.Tap(Key.Enter);
        Assert.NotNull(game.Find("Looks/Figure"));
    }

    [Fact]
    public void WhoHurriesThroughTheTextsStillChoosesNameAndLooks()
    {
        BeginJourney();
        GoTo(IntroductionScreenType.PlayerName);
        HurryUntil("Names/Proposal1");
        for (var i = 0; i < 10; i++) Hurry();
        game.Type("Mika");
        game.Tap(Key.Enter);
        HurryUntil("Tools/Ready");
        for (var i = 0; i < 2; i++) Hurry();
        Assert.NotNull(game.FindOrNone("Tools/Ready"));
        Assert.Equal("Mika", Asset<CharacterNameSavedDataHolder>("saves/playerName").CharacterName);

        void HurryUntil(string thing) => game.Until(() =>
        {
            Hurry();
            return game.FindOrNone(thing) is not null;
        }, 60);

        void Hurry()
        {
            game.Tap(Key.Enter);
            game.Seconds(.2);
        }
    }

    [Fact]
    public void WhoClicksOnWithoutLookingChoosesNoName()
    {
        BeginJourney();
        GoTo(IntroductionScreenType.PlayerName);
        game.Until(() => game.FindOrNone("Names/Proposal1") is not null);
        var place = game.Find("Names/Proposal1").Rect();
        var proposal = place.ToScreen(place.Rect.Center);
        var step = Introduction.CurrentStepIndex;
        Introduction.ReturnToPreviousStep();
        Patience.While(() => Introduction.CurrentStepIndex < step, ClickOn);
        game.Until(() => game.FindOrNone("Names/Proposal1") is not null);
        game.Seconds(4);
        ClickOn();
        Assert.NotNull(game.FindOrNone("Names/Proposal1"));

        // Once more is meant, and so is a click after the pointer has moved.
        ClickOn();
        Assert.NotNull(game.Find("Looks/Figure"));

        void ClickOn()
        {
            game.Click(proposal);
            game.Seconds(1);
        }
    }

    /// <summary>Whoever has read on so far presses once more before they have seen what there is to wear.</summary>
    [Theory]
    [InlineData(Key.Space, 1.2, 5)]
    [InlineData(Key.Enter, 1.2, 1)]
    [InlineData(Key.Enter, .5, 5)]
    [InlineData(Key.None, 1.2, 1)]
    public void ReadingOnDoesNotSettleOnesLooks(Key key, double rhythm, int presses)
    {
        BeginJourney();
        GoTo(IntroductionScreenType.PlayerSkin);
        game.Until(() => game.FindOrNone("Tools/Ready") is not null);
        var button = game.Find("Tools/Ready").Rect();
        var place = button.ToScreen(button.Rect.Center);
        Introduction.ReturnToPreviousStep();
        game.Seconds(1);
        Introduction.GoToNextStep();
        Patience.While(() => game.FindOrNone("Tools/Ready") is null, Press);
        for (var i = 0; i < presses; i++)
        {
            Press();
            Assert.NotNull(game.FindOrNone("Tools/Ready"));
        }
        if (key == Key.Space) return;
        game.Seconds(1);
        Press();
        Assert.Null(game.FindOrNone("Tools/Ready"));

        void Press()
        {
            game.Seconds(rhythm);
            if (key == Key.None) game.Click(place);
            else game.Tap(key);
        }
    }

    [Fact]
    public void OnceTheLightsGoDownNothingLeadsBack()
    {
        BeginJourney();
        game.Until(() => Introduction.CurrentStepIndex > 0);
        var last = Asset<IntroductionData>("introduction-steps").TotalSteps - 1;
        Patience.While(() => Introduction.CurrentStepIndex < last, Introduction.GoToNextStep);
        game.Seconds(3);
        game.Tap(Key.Enter);
        game.Seconds(.5);
        Assert.NotNull(game.FindOrNone("Ending/Dark"));
        game.Tap(Key.Escape);
        Assert.Equal(last, Introduction.CurrentStepIndex);
    }

    [Fact]
    public void NothingComesToLieWhereOneClicksToGoBack()
    {
        BeginJourney();
        GoTo(IntroductionScreenType.Sentence);
        var back = game.Find("Ways/Back").Rect();
        var place = back.ToScreen(back.Rect.Center);
        for (var i = 0; i < 3; i++)
        {
            game.Click(place);
            game.Seconds(2);
        }
        Assert.Null(game.FindOrNone("Ways/Back"));
        Assert.Null(game.FindOrNone("Popup/Confirm"));
    }

    [Theory]
    [InlineData("en")]
    [InlineData("fr")]
    public void LargeWordsEndBeforeTheButtonsBesideThem(string language)
    {
        LanguageOptions.Instance.Language.SetValue(language);
        TextFontOptions.Instance.FontSize.SetValue((int)TextFontOptions.Size.Big);
        BeginJourney();
        foreach (var (type, button) in new[] { (IntroductionScreenType.PlayerName, "Proposal1"), (IntroductionScreenType.PlayerSkin, "Undo") })
        {
            GoTo(type);
            game.Until(() => game.FindOrNone(button) is not null, 20);
            game.Frames(2);
            var speech = game.Get<Text>("Speech");
            Assert.True(Letters.PlaceOf(speech).Max.X < Letters.PlaceOf(game.Find(button).Rect()).Min.X, speech.Value);
            Assert.Equal(1, speech.PageCount);
        }
    }

    [Fact]
    public void AGamepadAloneLeadsThroughIt()
    {
        BeginJourney();
        var pad = game.Devices.Connect(new Gamepad());
        TapUntil("Names/Proposal1");
        game.Seconds(1);
        Push(-1);
        TapUntil("Shoes/Choose");
        Push(1);
        TapUntil("ClothesSheet");
        game.Devices.Tap(pad.ButtonEast);
        game.Seconds(.5);
        Assert.Null(game.FindOrNone("ClothesSheet"));
        Assert.NotNull(game.FindOrNone("Shoes/Choose"));
        Push(-1);
        TapUntil("Player");

        void Push(int up)
        {
            game.Devices.Push(pad.LeftStick, new(0, up));
            game.Seconds(.1);
            game.Devices.Push(pad.LeftStick, default);
            game.Seconds(.3);
        }

        void TapUntil(string thing) => game.Until(() =>
        {
            game.Devices.Tap(pad.ButtonSouth);
            game.Seconds(.5);
            return game.FindOrNone(thing) is not null;
        }, 60);
    }

    [Fact]
    public void AReplayLeavesOutNameAndLooksAndLeadsBackToTheRoad()
    {
        game.App.Scenes.LoadNow("takamatsu", SceneLoadMode.Single);
        UnlockDictionary();
        game.Seconds(1);
        AdditionalSceneLoader.Instance.LoadAdditionalScene("introduction", transitionIn: true, transitionOut: true);
        game.Until(() => game.FindOrNone("Exit") is not null, 20);
        // What the place beneath plays on the evening of the first line.
        var music = Asset<SceneReferenceHolder>("gameScenes/plane").Music!;
        GameMusicPlayer.Instance!.ChangeTo(music);

        var shown = new List<IntroductionScreenType>();
        using var steps = R3.ObservableSubscribeExtensions.Subscribe(Introduction.OnStepChanged, x => shown.Add(x.ScreenType));
        GoTo(IntroductionScreenType.KanjiExample);
        for (var i = 0; i < 2; i++) Introduction.GoToNextStep();
        Introduction.ReturnToPreviousStep();
        Assert.DoesNotContain(IntroductionScreenType.PlayerName, shown);
        Assert.DoesNotContain(IntroductionScreenType.PlayerSkin, shown);

        for (var i = 0; i < 2; i++) Introduction.GoToNextStep();
        game.Until(() => game.FindOrNone("Player") is not null && !SceneLoader.Instance!.IsBusy, 20);
        Assert.Equal(["takamatsu"], game.App.Scenes.Loaded.Select(static x => x.Path));
        Assert.True(GameMusicPlayer.Instance.IsMusicRunning(music));
    }

    /// <summary>A save whose place the game does not know brings an old player here, with no road beneath.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AReplayWithNothingBeneathLeadsOnToThePlane(bool leavesEarly)
    {
        SaveManager.Instance!.StartNewGame();
        UnlockDictionary();
        game.Until(() => game.FindOrNone("Exit") is not null && !SceneLoader.Instance!.IsBusy, 20);
        game.Seconds(1);
        if (leavesEarly) game.Click("Exit");
        else
        {
            GoTo(IntroductionScreenType.KanjiExample);
            for (var i = 0; i < 3; i++) Introduction.GoToNextStep();
        }
        game.Until(() => game.FindOrNone("Player") is not null && !SceneLoader.Instance!.IsBusy, 20);
        Assert.Equal("plane", Place.SceneTag);
    }

    static void UnlockDictionary() => Asset<FeaturesSavedDataHolder>("saves/features")
        .UnlockFeature(Asset<FeatureData>("features/dictionary"), save: false);

    void BeginJourney()
    {
        SaveManager.Instance!.StartNewGame();
        game.Until(() => game.FindOrNone("Speech") is not null && !SceneLoader.Instance!.IsBusy, 20);
        Assert.Equal("introduction", Place.SceneTag);
    }

    /// <summary>From the moment he has come down the aisle.</summary>
    void GoTo(IntroductionScreenType type)
    {
        game.Until(() => Introduction.CurrentStepIndex > 0);
        var steps = Asset<IntroductionData>("introduction-steps").GetSteps().ToArray();
        Patience.While(() => steps[Introduction.CurrentStepIndex].ScreenType != type, Introduction.GoToNextStep);
    }
}
