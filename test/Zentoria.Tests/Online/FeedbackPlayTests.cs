using System.Text;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Storage;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Screens;

namespace Zentoria.Tests.Online;

public sealed class FeedbackPlayTests : IDisposable
{
    const string letter = "The crane danced & I did not know why. ";

    TestGame game = null!;

    ScriptedWebClient Web => (ScriptedWebClient)game.App.Services.Get<IWebClient>();
    List<string> Opened => ((RecordingUrlOpener)game.App.Services.Get<IUrlOpener>()).Opened;

    public void Dispose() => game.Dispose();

    void Start(bool hasForm) => Start($$"""{ "Email": "help@zentoria.example"{{(hasForm ? """, "Forms": "https://forms.example" """ : "")}} }""");

    void Start(string settings) => game = new TestGame(ZentoriaGame.FirstScene, prepare: app =>
    {
        var files = app.Services.Get<IFiles>();
        files.Write(Path.Combine(files.DataFolder, "online.json"), Encoding.UTF8.GetBytes(settings));
    });

    /// <summary>Whoever plays with a gamepad has a keyboard on the screen; what it writes is tested with it.</summary>
    void Write(Hands hands, string text)
    {
        hands.Use("Letter/Message");
        if (hands.Way == Way.Gamepad) OnScreenVirtualKeyboard.Instance!.VirtualKeyboard.SetValue(text, appendCarret: false, fromInputField: false);
        else game.Type(text);
        game.Seconds(.2);
        if (hands.Way != Way.Mouse) hands.GoBack();
        game.Seconds(.5);
    }

    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void ALetterGoesToTheFormWithWhatTheGameKnows(Way way)
    {
        Start(hasForm: true);
        Web.Answer = static _ => new WebReply(200, [], null);
        var hands = new Hands(game, way);
        hands.Use("Title/Feedback");
        game.Seconds(.5);
        Assert.False(game.Get<Button>("Letter/Send").IsInteractable());
        Write(hands, string.Concat(Enumerable.Repeat(letter, 6)));
        hands.Use("Letter/EmailBox");
        hands.Use("Letter/Send");
        game.Until(() => game.FindOrNone("Toast/Words") is not null);
        game.Seconds(3);
        Assert.False(game.Get<Button>("Letter/Send").IsInteractable());
        var request = Web.Requests.Single();
        Assert.Equal("https://forms.example/forms/d/feedback/formResponse", request.Address);
        var body = Encoding.ASCII.GetString(request.Body!);
        Assert.Contains("entry.message=The%20crane%20danced%20%26%20I", body);
        Assert.Contains("entry.quest=null_null&", body);
        Assert.Contains("entry.device=TestOS%201%7CTest%20computer&", body);
        Assert.StartsWith("mailto:help@zentoria.example?subject=Feedback", Opened.Single());
    }

    [Theory]
    [InlineData(true, true, "It came back. Please try again later.", "No connection. The rest of the game does not mind.")]
    [InlineData(true, false, "It came back. Please try again later.", "forms.example cannot be reached")]
    [InlineData(false, true, "Your mail program has the letter. Only you can send it.")]
    public void ALetterThatCannotBeSentIsStillThere(bool hasForm, bool isOffline, params string[] told)
    {
        Start(hasForm);
        Web.IsReachable = !isOffline;
        Web.Answer = static _ => new WebReply(0, [], "forms.example cannot be reached");
        game.Click("Title/Feedback");
        game.Seconds(.5);
        game.Click("Letter/Message");
        game.Type(letter);
        game.Click("Letter/Send");
        var heard = new HashSet<string>();
        game.Until(() =>
        {
            if (game.FindOrNone("Toast/Words") is not null) heard.Add(game.Get<Text>("Toast/Words").Value);
            return heard.IsSupersetOf(told);
        });
        game.Seconds(.5);
        Assert.Equal(letter, game.Get<InputField>("Letter/Message").Value);
        Assert.True(game.Get<Button>("Letter/Send").IsInteractable());
        Assert.Equal(hasForm ? 0 : 1, Opened.Count);
        Assert.Equal(hasForm, game.FindOrNone("Letter/EmailBox") is not null);
    }

    [Fact]
    public void WithoutAMailProgramThePlayerHearsWhereToWrite()
    {
        Start(hasForm: false);
        ((RecordingUrlOpener)game.App.Services.Get<IUrlOpener>()).CanOpen = false;
        game.Click("Title/Feedback");
        game.Seconds(.5);
        game.Click("Letter/Message");
        game.Type(letter);
        game.Click("Letter/Send");
        game.Until(() => game.FindOrNone("Popup/Description") is not null && game.Get<Text>("Popup/Description").Value.Contains("help@zentoria.example"));
        Assert.Null(game.FindOrNone("Toast/Words"));
        game.Screenshot("no-mail-program");
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{ "Email": "nowhere" }""")]
    public void WhereNobodyReadsLettersNobodyIsOfferedToWriteOne(string settings)
    {
        if (settings != "{}") Faults.Expect("names the mailbox");
        Start(settings);
        Assert.Null(game.FindOrNone("Title/Feedback"));
        game.App.Post(Asset<UIScreen>("screens/options").Open);
        game.Seconds(1);
        Assert.Null(game.FindOrNone("Asking"));
    }

    [Fact]
    public void ALetterHasParagraphs()
    {
        Start(hasForm: false);
        game.Click("Title/Feedback");
        game.Seconds(.5);
        game.Click("Letter/Message");
        game.Type("Hello!");
        game.Tap(Key.Enter);
        game.Tap(Key.Enter);
        game.Type("It danced.");
        var field = game.Get<InputField>("Letter/Message");
        Assert.Equal("Hello!\n\nIt danced.", field.Value);
        game.Tap(Key.UpArrow);
        game.Type("It is about the crane.");
        Assert.Equal("Hello!\nIt is about the crane.\nIt danced.", field.Value);
    }

    [Fact]
    public void ArrowsMoveThroughTheLinesOfALetter()
    {
        Start(hasForm: false);
        game.Click("Title/Feedback");
        game.Seconds(.5);
        game.Click("Letter/Message");
        game.Type(string.Concat(Enumerable.Repeat(letter, 4)));
        var field = game.Get<InputField>("Letter/Message");
        game.Tap(Key.UpArrow);
        Assert.InRange(field.CaretPosition, 1, 4 * letter.Length - 30);
        Assert.True(field.IsFocused);
        game.Type("!");
        game.Tap(Key.DownArrow);
        Assert.InRange(field.CaretPosition, 4 * letter.Length - 30, 4 * letter.Length + 1);
        game.Tap(Key.Escape);
        Assert.Equal((false, true), (field.IsFocused, game.FindOrNone("Letter/Message") is not null));
    }
}
