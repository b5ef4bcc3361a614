using R3;
using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input.Bindings;
using Zentoria.Input.Contexts;
using Zentoria.Input.Schemes;
using Zentoria.Interface.ControlHints;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Input;

public sealed class HintTests : IDisposable
{
    readonly InputGame game = new();

    public void Dispose() => game.Dispose();

    static string Explain(string text) => Asset<TextFormatter>("input/hints/controls").Format(text);

    [Fact]
    public void TextsNameTheControlOfTheDeviceInUse()
    {
        const string text = "#INTERACT to talk. #MOVE to walk.";
        game.Tap(Key.Z);
        Assert.Equal("Press [E] to talk. Press [WASD] to walk.", Explain(text));

        game.Tap(game.Devices.Connect(new XboxGamepad()).ButtonWest);
        Assert.Equal("Press <sprite name=xbox_buttonSouth> to talk. Press <sprite name=xbox_leftStick> to walk.", Explain(text));
        game.Tap(game.Devices.Connect(new PlayStationGamepad()).ButtonWest);
        Assert.Equal("Press <sprite name=playstation_buttonSouth> to talk. Press <sprite name=playstation_leftStick> to walk.", Explain(text));

        var screen = game.Devices.Connect(new Touchscreen());
        game.Devices.Touch(screen, 1, TouchPhase.Began, new Vector2(5));
        game.Play.Frames(2);
        Assert.Equal("Click to talk. Click to walk.", Explain(text));

        game.Devices.Touch(screen, 1, TouchPhase.Ended, new Vector2(5));
        game.Play.Frames(1);
        game.Tap(Key.Z);
        Assert.Equal("Press [E] to talk. Press [WASD] to walk.", Explain(text));
    }

    [Fact]
    public void TextsTellEachDeviceItsOwnWay()
    {
        const string text = "#WALK to walk. #KANAPAD. #OPENMENU.";
        game.Tap(Key.Z);
        Assert.Equal("Press [WASD] or click a place to walk. Type, or quickly tap あ twice for い, or slide. Press [Tab] or click.", Explain(text));
        JapaneseOptions.Instance.AllowFlickKeyboardMultiTaping.Value = false;
        Assert.Equal("Type, or hold a key and slide", Explain("#KANAPAD"));
        game.Tap(game.Devices.Connect(new XboxGamepad()).ButtonWest);
        Assert.Equal("Press <sprite name=xbox_leftStick> to walk. Choose a key, then a letter. Press <sprite name=xbox_start>.", Explain(text));
    }

    [Fact]
    public void PointingWithAStickIsExplained()
    {
        game.Tap(Key.Z);
        Assert.Equal("Click it.", Explain("#CLICK it."));
        game.Tap(game.Devices.Connect(new XboxGamepad()).ButtonWest);
        Assert.Equal("Move the pointer with <sprite name=xbox_rightStick> and press <sprite name=xbox_rightTrigger>.", Explain("#CLICK."));
    }

    [Fact]
    public void TheStripOfAScreenFollowsLanguageDeviceAndBindings()
    {
        game.Show("ui/control-hints");
        game.Tap(Key.Z);
        game.Play.Seconds(2.1);
        Assert.Null(game.Play.FindOrNone("Strip"));
        InputOptions.Instance.DisplayKeyboardHints.Value = true;
        game.Play.Seconds(2.1);
        string Back() => game.Play.Get<Text>("Leave/Name").Value;
        Assert.Equal("Esc", Back());
        LanguageOptions.Instance.Language.SetValue("fr");
        game.Play.Frames(2);
        Assert.Equal("Échap", Back());

        var back = Asset<InputActionReference>("input/actions/back").Action!;
        back.OverridePath(0, "<Keyboard>/g");
        Asset<ControlBindingSaveDataHolder>("input/bindings/saved").Save(back);
        Assert.Equal("G", Back());

        var screen = game.Devices.Connect(new Touchscreen());
        foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Ended })
        {
            game.Devices.Touch(screen, 1, phase, new Vector2(50));
            game.Play.Frames(4);
        }
        Assert.Null(game.Play.FindOrNone("Strip"));
        game.Tap(Key.Z);
        Assert.Equal("G", Back());

        InputOptions.Instance.DisplayKeyboardHints.Value = false;
        game.Tap(game.Devices.Connect(new XboxGamepad()).ButtonWest);
        game.Play.Seconds(2.1);
        Assert.Equal("<sprite name=xbox_buttonEast>", Back());
        game.Tap(game.Devices.Connect(new PlayStationGamepad()).ButtonWest);
        game.Play.Frames(2);
        Assert.Equal("<sprite name=playstation_buttonEast>", Back());
    }

    [Fact]
    public void AButtonIsClickedByItsActionUnlessTheKeyIsTyped()
    {
        var pad = game.Devices.Connect(new XboxGamepad());
        var clicks = 0;
        var button = game.AddButton("Talk", "center 80 60 0 200",
            x => x.Object.AddComponent(new ButtonControlMapper().With("action", Asset<InputActionReference>("input/actions/interact"))));
        button.Get<Button>()!.Clicked.Subscribe(_ => clicks++);
        game.Show("ui/input-field");
        game.Tap(Key.E);
        Assert.Equal(1, clicks);
        game.Play.Click("InputField");
        game.Tap(Key.E);
        Assert.Equal(1, clicks);
        // The first press only takes the scheme over.
        game.Tap(pad.ButtonNorth);
        game.Tap(pad.ButtonSouth);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void EnterMeansTheDefaultButtonWhileNothingIsChosen()
    {
        var clicks = 0;
        var button = game.AddButton("Answer", "center 80 60 0 200", x =>
        {
            x.With("priority", 0).With("preventSelectOnAction", true);
            x.Object.AddComponent(new NavigatorDefaultConfirmButton().With("navigatorConfirmAction", Asset<InputActionReference>("input/actions/ui-confirm")));
        });
        button.Get<Button>()!.Clicked.Subscribe(_ => clicks++);
        game.AddButton("Other", "center 80 60 0 0", x => x.With("priority", 0));
        game.Play.Frames(4);
        game.Tap(Key.Enter);
        Assert.Equal(1, clicks);
        game.Tap(game.Devices.Connect(new XboxGamepad()).ButtonSouth);
        Assert.Equal(1, clicks);
        game.Tap(Key.DownArrow);
        game.Tap(Key.DownArrow);
        Assert.Equal("Other", game.ChosenName);
        game.Tap(Key.Enter);
        Assert.Equal(1, clicks);
    }

    [Theory]
    [InlineData("a,b", "a a,b b", "c")]
    [InlineData("a", "a", "b a,b c")]
    public void RelatedLinksAreMarkedWithTheClickedOne(string clicked, string marked, string others)
    {
        const string word = "<style=WordElement>じょうぶ</style>です";
        string[] ids = ["a", "b", "a,b", "c"];
        var text = new Text { Value = string.Join("   ", ids.Select(x => $"<link={x}>{word}</link>")), ReceivesPresses = true };
        var words = game.Canvas.AddRect("Words", "center 900 60");
        foreach (var part in new Engine.Scenes.Component[] { text, new TextMeshLinkSelector(), new TextMeshLinkHighlighter() }) words.AddComponent(part);
        game.Play.Frames(2);
        var before = text.Value;
        var letter = text.Layout.Characters[text.Layout.Links[Array.IndexOf(ids, clicked)].FirstCharacter];
        game.Devices.Click(text.Rect.ToScreen(text.FromLayout(letter.Origin + new Vector2(letter.Advance / 2, 5))));
        game.Play.Frames(3);
        Assert.All(marked.Split(' '), x => Assert.Contains($"<link={x}><style=Selected>{word}</style></link>", text.Value));
        Assert.All(others.Split(' '), x => Assert.Contains($"<link={x}>{word}</link>", text.Value));
        game.Devices.Click(new Vector2(5));
        game.Play.Frames(3);
        Assert.Equal(before, text.Value);
    }

    [Theory]
    [InlineData("", 5, "walking")]
    [InlineData("flying", 1, "walking")]
    [InlineData("-list", 0, "walking")]
    [InlineData("watching closely", 0, "watching")]
    public void TheConsoleChoosesWhatTheKeysAreFor(string arguments, int result, string type)
    {
        var command = Asset<InputTypeSelectionCommand>("console/input");
        Assert.Equal(result, command.Process(arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
        Assert.Equal(type, Asset<ReactiveInputTypeVariable>("input/contexts/current").Value!.Name);
    }

    [Fact]
    public void AScreenExplainsTheButtonsOfAGamepadThatIsTakenUp()
    {
        using var place = new TestGame("takamatsu");
        place.Seconds(1);
        place.Tap(Key.Tab);
        place.Seconds(1);
        Assert.Null(place.FindOrNone("Screen/Hints/Strip"));
        place.Devices.Tap(place.Devices.Connect(new XboxGamepad()).LeftStickPress);
        place.Seconds(2.1);
        Assert.NotNull(place.FindOrNone("Screen/Hints/Strip"));
    }
}
