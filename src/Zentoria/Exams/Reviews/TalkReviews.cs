using System.Globalization;
using Zentoria.Dictionary.Review;
using Zentoria.Save.Manager;
using Zentoria.Story.Talks;
using Zentoria.World.Characters;

namespace Zentoria.Exams.Reviews;

/// <summary>
/// Lets people along the road ask for words: <c>due 10</c> is true while so many wait, <c>review thanks</c> asks them, and who has
/// answered hears the talk <c>thanks</c>. One place asks once a day.
/// </summary>
[Requires(typeof(ReviewStarter))]
public sealed class TalkReviews : Component
{
    const int wordsOfRound = 10;

    [Authored] TalkBook _talks = null!;
    [Authored] LearningPace _pace = null!;

    NPCData? partner;

    static AskedPlaces Asked => AskedPlaces.Instance;

    string Here => Object.Scene!.Path;

    protected override void OnCreated()
    {
        StoryConditions.Instance.AnswerFor("due",
            number => !Asked.HasAskedToday(Here) && !_pace.IsDayFull && _pace.WaitingCount >= int.Parse(number, CultureInfo.InvariantCulture));
        StoryStarts.Instance.StartWith("review", Ask);
        NPCDialogueManager.OnDialogueStarted.Subscribe(x => partner = x.Npc).AddTo(this);
        SaveManager.Instance?.OnSlotClosed.Subscribe(static _ => Asked.Forget()).AddTo(this);
    }

    void Ask(string thanks)
    {
        var asks = partner;
        Get<ReviewStarter>()!.Begin(wordsOfRound, isAnswered =>
        {
            if (!isAnswered || asks is null) return;
            Asked.Add(Here);
            NPCDialogueManager.Instance?.StartDialogueWithNPC(_talks.PlaceOfScene(Here)?.Talk(thanks), asks, forceOpen: false);
        });
    }

    /// <summary>For as long as the journey is played; whoever comes back to it may be asked again.</summary>
    sealed class AskedPlaces : AppWide<AskedPlaces>
    {
        readonly Dictionary<string, DateTime> days = [];

        static DateTime Today => App.Current.Services.Get<TimeProvider>().GetLocalNow().Date;

        public bool HasAskedToday(string scene) => days.TryGetValue(scene, out var day) && day == Today;

        public void Add(string scene) => days[scene] = Today;

        public void Forget() => days.Clear();
    }
}
