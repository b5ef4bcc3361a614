using Zentoria.Engine.World;
using Zentoria.Story.Achievements;
using Zentoria.Story.Talks;
using Zentoria.World.Skins;

namespace Zentoria.Game.TalkEffects;

/// <summary>Puts into the wardrobe what the player has earned: the list of things to wear says for each when it is found.</summary>
public sealed class StoryClothes : Component
{
    /// <summary>How long the player sees a new place before something covers it.</summary>
    const float secondsAfterArrival = 2;

    [Authored] SkinsUnlockedSavedDataHolder _clothes = null!;
    [Authored] AchievementSaveDataHolder _achievements = null!;

    (SkinElementData Element, string[][] Found)[] all = [];

    protected override void OnCreated() => StoryConditions.Instance.AnswerFor("achievement", _achievements.IsUnlocked);

    protected override void OnStart()
    {
        all =
        [
            .. WorldSystem.Instance.People.Elements.Where(static x => x is { FromTheStart: false, Found: not "" })
                .Select(static x => (ContentLibrary.Current.Get<SkinElementData>("skins/elements/" + x.Name), StoryConditions.Parse(x.Found))),
        ];
        _achievements.OnAchievementUnlocked.Subscribe(static _ => StoryConditions.Instance.NotifyChange()).AddTo(this);
        Later.Seconds(secondsAfterArrival, () =>
        {
            UnlockWhatIsFound();
            StoryConditions.Instance.Changed.EndOfFrame().Subscribe(_ => UnlockWhatIsFound()).AddTo(this);
        }).AddTo(this);
    }

    void UnlockWhatIsFound()
    {
        var found = Array.FindAll(all, x => !_clothes.IsUnlocked(x.Element) && StoryConditions.Instance.AreTrue(x.Found));
        if (found.Length == 0) return;
        foreach (var (element, _) in found) _clothes.UnlockSkinElement(element, save: false);
        _clothes.Save();
    }
}
