using R3;
using Xunit;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Exams;
using Zentoria.Exams.Questions;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Screens;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;
using Zentoria.Tests.Exams;
using Zentoria.World.Characters;

namespace Zentoria.Tests.Story;

public sealed class KeyboardHintTests : IDisposable
{
    readonly TestGame game = new("tottoriCafe", 1280, 720);

    public void Dispose() => game.Dispose();

    /// <summary>A hint may speak of a key, and of any.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void NoHintLiesOverTheKeys(int width, int height)
    {
        game.Resize(width, height);
        game.Seconds(1);
        var type = Asset<AnswerType>("dialogues/type");
        var covered = new List<string>();
        foreach (var (place, block) in Asset<TalkBook>("talks").Places.SelectMany(static x => x.Blocks.Where(static y => y.Kind == "talk").Select(y => (x, y))))
        {
            var node = place.Talk(block.Key);
            if (node is null || node.AnswerType != type || !node.HasHint()) continue;
            NPCDialogueManager.Instance!.StartNPCDialogueObservable(node, game.App.Scenes.FindComponents<NPCDataContainer>()[0].GetData()!, true)
                .Subscribe(static _ => { });
            game.Until(() =>
            {
                if (game.FindOrNone("KanaPad") is not null) return true;
                game.Tap(Key.Enter);
                game.Seconds(.5);
                return false;
            }, 60);
            game.Seconds(1);
            game.Click("OpenHint");
            game.Seconds(.6);
            if (IsOverKeys()) covered.Add(block.Key);
            Asset<UIScreenStack>("screens/stack").CloseAll();
            game.Seconds(.6);
        }
        var word = Asset<JapaneseWordDictionary>("dictionary/words").Get("K00048")!;
        Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(2, new WordReadingWithoutExempleOpenQuestion(word)));
        Asset<UIScreen>("screens/test").Open();
        game.Seconds(1);
        game.Click("Clue/Hint");
        game.Seconds(.6);
        if (IsOverKeys()) covered.Add("test");
        Assert.Empty(covered);
    }

    bool IsOverKeys()
    {
        var (low, high) = Letters.PlaceOf(game.Find("Bubble").Rect());
        return game.App.Scenes.FindComponents<KeyboardKey>().Where(static x => x.Object.ActiveInHierarchy).Select(static x => Letters.PlaceOf(x.Object.Rect()))
            .Any(x => x.Min.X < high.X && low.X < x.Max.X && x.Min.Y < high.Y && low.Y < x.Max.Y);
    }
}
