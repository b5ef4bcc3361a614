using Xunit;
using Zentoria.Dictionary.Lists;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Scenes;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Dictionary;

/// <summary>What else a list can show of its words.</summary>
public sealed class WordBlockTests : IDisposable
{
    const string sea = "K00005", mountain = "K00006";

    readonly DictionaryGame game = new();

    public WordBlockTests()
    {
        game.Reviews.Load(DictionaryGame.Slot);
        game.Reviews.AddNewWord(sea, save: false);
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(sea, true)]
    [InlineData(mountain, false)]
    public void AMarkIsForWordsOfOneState(string word, bool isNew)
    {
        var (row, without, mark) = (RectObjects.Create("Row"), new SceneObject("Without"), new SceneObject("Mark"));
        row.AddComponent<DictionaryEntryDataContainer>();
        row.AddComponent(new DictionaryEntryInitializer().With("key", word).With("dictionary", game.Words));
        row.AddComponent(new WorldListElementLearnStatusRelatedDisplayer().With("status", LearningStatus.New).With("show", false)
            .With("wordsDueDate", game.Reviews).With("content", without));
        mark.AddComponent(new DictionaryEntryLearningStatustIndicatorDisplayer().With("status", LearningStatus.New).With("wordsDueDate", game.Reviews));
        foreach (var one in new[] { without, mark }) one.SetParent(row);
        game.App.Scenes.Active.Add(row);
        game.Frames(2);
        Assert.Equal((word, isNew, !isNew), (row.Get<DictionaryEntryDataContainer>()!.Value!.Key, mark.Active, without.Active));
    }

    [Fact]
    public void AReadingStandsBesideKanjiOnly()
    {
        var row = RectObjects.Create("Row");
        var shown = row.AddComponent<DictionaryEntryDataContainer>();
        var reading = row.AddRect("Reading");
        reading.AddComponent<Text>();
        reading.AddComponent<DictionaryEntryReadingTextView>();
        game.App.Scenes.Active.Add(row);
        game.Frames(2);
        var words = game.Words.GetValues().ToArray();
        foreach (var word in new[] { words.First(static x => x.Word.HasKanji), words.First(static x => !x.Word.HasKanji), game.Words.Get(sea)! })
        {
            shown.SetValue(word);
            Assert.Equal((word.Word.HasKanji, word.Reading), (reading.Active, reading.Get<Text>()!.Value));
        }
    }

    [Fact]
    public void AWordIsOfferedUntilItIsPicked()
    {
        var (page, row, picked) = (RectObjects.Create("Page"), RectObjects.Create("Row"), new SceneObject("Picked"));
        var list = page.AddComponent<DictionaryEntryListDataContainer>();
        row.AddComponent<DictionaryEntryDataContainer>().SetValue(game.Words.Get(sea));
        var buttons = Array.ConvertAll(new[] { "Add", "Remove" }, x =>
        {
            var button = row.AddRect(x);
            button.AddComponent<Engine.Canvas.Controls.Button>();
            return button.AddComponent(new AddCurrentEntryToListButton().With("remove", x == "Remove"));
        });
        picked.SetParent(row);
        row.AddComponent(new DictionaryEntryListAddRemoveButtonSwitcher().With("addButton", buttons[0])
            .With("removeButton", buttons[1]).With("selectedObjectContent", picked));
        row.SetParent(page);
        game.App.Scenes.Active.Add(page);
        game.Frames(2);
        foreach (var count in new[] { 1, 0, 1 })
        {
            Assert.Equal((count == 1, count == 0, count == 0), (buttons[0].Object.Active, buttons[1].Object.Active, picked.Active));
            buttons.Single(static x => x.Object.Active).TriggerAction();
            game.Frames(2);
            Assert.Equal(count, list.List.Count);
        }
    }
}
