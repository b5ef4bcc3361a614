using Xunit;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Lists;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Console;

namespace Zentoria.Tests.Game;

/// <summary>The pages behind the pause, as somebody reads them who is well on their way.</summary>
public sealed class BookPlayTests : IDisposable
{
    const string dictionary = "K00363";

    readonly TestGame game = new("tottoriCafe", 1920, 1080);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Way.Mouse, "en")]
    [InlineData(Way.Gamepad, "fr")]
    public void TheMenuSpeaksWhatOneKnowsOneCrossEmptiesASearchAndDoneQuestsAreReadAgain(Way way, string language)
    {
        LanguageOptions.Instance.Language.SetValue(language);
        var discoveries = Asset<WordsSavedDataHolder>("dictionary-saves/discoveries");
        foreach (var word in new[] { "K00005", "K00048" }) discoveries.UnlockWord(word, save: false);
        Asset<ConsoleCommand>("console/feature").Process(["dictionary"]);
        Asset<ConsoleCommand>("console/completeQuest").Process(["ninjaShow"]);
        Asset<UIScreen>("screens/menu").Open();
        game.Seconds(.5);
        var hands = new Hands(game, way);
        var label = game.Find("Things/Dictionary").GetInChildren<Text>()!;
        Assert.DoesNotContain("じしょ", label.Value);
        discoveries.UnlockWord(dictionary, save: false);
        game.Frames(3);
        Assert.Contains("じしょ", label.Value);

        hands.Use("Things/Dictionary");
        game.Seconds(.5);
        var list = game.Find("WordsPage").GetInChildren<WordListDataContainer>()!;
        Assert.Null(game.FindOrNone("Search/Clear"));
        game.Get<Engine.Canvas.Controls.InputField>("WordsPage/Search").Value = "umi";
        game.Frames(3);
        Assert.Single(list.WordList.Value);
        hands.Use("Search/Clear");
        Assert.Equal(3, list.WordList.Value.Length);
        hands.GoBack();
        game.Seconds(.5);

        hands.Use("Things/Quests");
        game.Seconds(.5);
        hands.Use("DoneTab");
        hands.Use("All/Quest");
        game.Seconds(.5);
        Assert.Contains("\n  - ", game.Get<Text>("Paper/Description").Value);
    }
}
