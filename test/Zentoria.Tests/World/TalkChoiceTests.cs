using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Secrets;
using Zentoria.Tests.Dictionary;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Variables;
using Zentoria.World.Characters;
using Zentoria.World.Skins;

namespace Zentoria.Tests.World;

/// <summary>People speak of what the player has learnt.</summary>
public sealed class TalkChoiceTests : IDisposable
{
    readonly DictionaryGame game = new();
    readonly DialogueNodeData before = new(), during = new(), after = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ALessonIsNewBegunOrDone()
    {
        var lesson = Asset<LessonData>("lessons/p0g1");
        var selector = new DialogueBasedOnLessonStatusSelector().With("lessonSavedData", game.Lessons).With("lessonData", lesson)
            .With("lessonNotStartedDialogue", before).With("lessonStartedDialogue", during).With("lessonFinishedDialogue", after);
        Assert.Same(before, selector.GetDialogue());
        game.Lessons.SaveLessonProgress(lesson, 1, 5);
        Assert.Same(during, selector.GetDialogue());
        game.Complete("p0g1");
        Assert.Same(after, selector.GetDialogue());
    }

    [Fact]
    public void ABattleIsStillToBeWonOrWonWhateverTheScore()
    {
        var (saved, battle) = (Asset<BattleSavedDataHolder>("saves/battles"), Asset<BattleDataList>("battles/all").Get("father")!);
        var selector = new DialogueBasedOnBattleFinishedSelector().With("battleSavedData", saved).With("battle", battle)
            .With("defaultDialogue", before).With("afterWinningBattleDialogue", after);
        Assert.Same(before, selector.GetDialogue());
        saved.SaveBattleScore(battle.Key, 1, save: false);
        Assert.Same(after, selector.GetDialogue());
    }

    /// <summary>By how many the player knows more than a dialogue asks for; the first that fits is said.</summary>
    [Theory]
    [InlineData(-1, -1, "usual")]
    [InlineData(-1, 0, "second")]
    [InlineData(0, 5, "first")]
    [InlineData(5, 0, "first")]
    public void KanjiAreCounted(int first, int second, string expected)
    {
        foreach (var word in game.Words.GetValues().Where(static x => x.Word.HasKanji).Take(10)) game.Discoveries.UnlockWord(word.Key, save: false);
        var known = game.Discoveries.GetKanjiUnlockedNumber();
        var said = new DialogueBasedOnKanjiUnlockedSelector().With("wordSavedData", game.Discoveries).With("defaultDialogue", before).With("dialogues", new[]
        {
            new DialogueAndKanji { KanjiNumber = known - first, Dialogue = during },
            new DialogueAndKanji { KanjiNumber = known - second, Dialogue = after },
        }).GetDialogue();
        Assert.Equal(expected, said == before ? "usual" : said == during ? "first" : "second");
    }

    [Fact]
    public void ClothesTinsAndFloorsAreNoticed()
    {
        var (clothes, secrets) = (Asset<SkinsUnlockedSavedDataHolder>("saves/clothes"), Asset<SecretsSavedDataHolder>("saves/secrets"));
        var floor = new IntReactiveVariable();
        var (hat, tin) = (new SkinElementData().With("key", "hat"), new SecretData().With("key", "tin"));
        IDialogueSelector[] people =
        [
            new DialogueBasedOnSkinSelector().With("unlockedSkinData", clothes).With("wearing", false).With("defaultDialogue", before)
                .With("dialogues", new[] { new DialogueAndSkins { Skins = [hat], Dialogue = after } }),
            new DialogueBasedOnSecretUnlockedSelector().With("secretSavedData", secrets).With("defaultDialogue", before)
                .With("dialoguesBasedOnSecret", new[] { new DialogueBasedOnSecret { Secret = tin, Dialogue = after } }),
            new DialogueSelectorAccordingToCurrentFloor().With("currentFloor", floor).With("defaultDialogue", before)
                .With("dialogues", new[] { new FloorAndDialogue { Floor = 3, Dialogue = after } }),
        ];
        Assert.All(people, x => Assert.Same(before, x.GetDialogue()));
        clothes.UnlockSkinElement(hat, save: false);
        secrets.UnlockSecret(tin, save: false);
        floor.SetValue(3);
        Assert.All(people, x => Assert.Same(after, x.GetDialogue()));
    }
}
