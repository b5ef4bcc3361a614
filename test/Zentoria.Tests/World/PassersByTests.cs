using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Story.Talks;
using Zentoria.World.Bubbles;

namespace Zentoria.Tests.World;

public sealed class PassersByTests
{
    [Fact]
    public void TheySayWhatThePlayerCanFollow()
    {
        using var game = new TestGame("takamatsu") { IsDrawn = false };
        game.Seconds(1);
        var lines = game.App.Scenes.FindComponents<BubbleSpeaker>().SelectMany(static x => x.DefaultDialogues).OfType<GameTextBasedBubbleDialogue>()
            .Where(static x => x.GetGameText().Key.StartsWith("takamatsu/bubbles/cityTalk", StringComparison.Ordinal)).ToArray();
        Assert.NotEmpty(lines);
        Assert.DoesNotContain(lines, static x => x.IsInTime);
        Asset<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(Asset<LessonDataList>("lessons/all").GetLesson("p1g9")!, save: false);
        Assert.All(lines, static x => Assert.True(x.IsInTime));
    }

    [Fact]
    public void AWordOnASignIsKnownFromThenOn()
    {
        var words = "dictionary-saves/discoveries";
        using var game = new TestGame("takamatsu") { IsDrawn = false };
        StoryStarts.Instance.Start(["word", "B00001"]);
        Assert.True(Asset<WordsSavedDataHolder>(words).IsDiscovered("B00001"));
        Assert.True(Asset<HeardTalksSavedDataHolder>("saves/heardTalks").HasHeard("word/B00001"));
    }
}
