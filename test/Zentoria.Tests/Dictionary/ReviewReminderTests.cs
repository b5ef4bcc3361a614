using Xunit;
using Zentoria.Dictionary.Review;
using Zentoria.Engine.Platform;
using Zentoria.Interface.Localization;
using Zentoria.Save.Manager;
using Zentoria.Tests.Game.Saves;

namespace Zentoria.Tests.Dictionary;

/// <summary>How the system calls the player back to his words.</summary>
public sealed class ReviewReminderTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    TestClock Clock => (TestClock)game.App.Services.Get<TimeProvider>();
    LearningWordsSaveDataHolder Reviews => Asset<LearningWordsSaveDataHolder>("dictionary-saves/reviews");

    (string Text, double Hours)[] Waiting => [.. ((Notifications)game.App.Services.Get<INotifications>()).Entries
        .Select(x => (x.Notification.Text, Math.Round((x.Notification.Time - Clock.GetLocalNow().DateTime).TotalHours))).OrderBy(static x => x.Item2)];

    [Fact]
    public void RemindersNameTheWordThatIsDueNext()
    {
        Assert.Equal([24, 48], Waiting.Select(static x => x.Hours));
        Reviews.AddNewWord("K00005", save: false);
        game.Frames(2);
        Assert.All(Waiting, static x => Assert.Contains("海", x.Text));

        Clock.Now += TimeSpan.FromSeconds(1);
        Reviews.NotifySuccess("K00005", isSuccess: false, save: false);
        game.Frames(2);
        Assert.Equal([6, 48], Waiting.Select(static x => x.Hours));

        Slots.Put("other", "playerName", "{'N':'Ben'}");
        SaveManager.Instance!.LoadSaveSlot("other");
        game.Frames(2);
        Assert.Equal([24, 48], Waiting.Select(static x => x.Hours));
        Assert.All(Waiting, static x => Assert.DoesNotContain("海", x.Text));

        LanguageOptions.Instance.Language.SetValue("fr");
        game.Frames(3);
        Assert.All(Waiting, static x => Assert.Equal(new LocalizedString("Review/Reminder/Message"), x.Text));

        NotificationOptions.Instance.SmartTest.SetValue(false);
        Assert.Empty(Waiting);
    }
}
