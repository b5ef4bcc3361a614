using Zentoria.Dictionary.Curriculum;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Game.Places;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Texts;
using Zentoria.Minigames.Saves;
using Zentoria.Online.Leaderboards;
using Zentoria.Story.Quests;

namespace Zentoria.Game.Progress;

/// <summary>How much there is to do, and how much of it the player has done.</summary>
public readonly record struct PlaceProgress(int Current, int Total)
{
    const int mostStars = 3;

    public static PlaceProgress OfBattles(IEnumerable<LocationData> locations, BattleSavedDataHolder saved)
    {
        var battles = locations.SelectMany(static x => x.Battles).ToArray();
        return new(battles.Sum(x => saved.GetStars(x.Key)), mostStars * battles.Length);
    }

    public static PlaceProgress OfLessons(IEnumerable<LocationData> locations, LessonsSavedDataHolder saved)
    {
        var lessons = locations.SelectMany(static x => x.Lessons).ToArray();
        return new(lessons.Count(saved.IsLessonFinished), lessons.Length);
    }

    /// <summary>A quest counts wherever a part of it is done, and is done there with the last of these parts.</summary>
    public static PlaceProgress OfQuests(IEnumerable<LocationData> locations, QuestBook book, QuestSaveDataHolder saved, bool optional)
    {
        var places = locations.Select(static x => x.Key).ToHashSet();
        var quests = book.Quests.Where(x => x.IsOptional == optional)
            .Select(quest => quest.GetObjectives().Where(x => IsHere(x, quest)).Select(x => saved.IsObjectiveCompleted(x, quest)).ToArray())
            .Where(static x => x.Length > 0).ToArray();
        return new(quests.Count(static x => x.All(static isDone => isDone)), quests.Length);

        // What is to be brought elsewhere is fetched here.
        bool IsHere(QuestObjective part, Quest quest) => places.Contains(book.PlanOf(part)!.Place)
            || saved.IsStarted(quest) && !saved.IsObjectiveCompleted(part, quest) && places.Contains(book.PlaceOf(part)!);
    }

    public static PlaceProgress OfMinigames(IEnumerable<LocationData> locations, MinigameSavedDataHolder saved)
    {
        var minigames = locations.SelectMany(static x => x.Minigames).ToArray();
        return new(minigames.Count(x => saved.IsGameUnlocked(x.Key)), minigames.Length);
    }

    public static PlaceProgress OfRaces(IEnumerable<LocationData> locations, BackEndLeaderboardSaveDataHolder saved)
    {
        var races = locations.SelectMany(static x => x.RacingPuzzles).ToArray();
        return new(races.Count(saved.HasScore), races.Length);
    }

    public string GetText(string sprite)
    {
        var text = $"{Current} / {Total} {SpriteUtils.GetSprite(sprite)}";
        return Current == Total ? text.Color(ContentLibrary.Current.Get<GameColor>("colours/success").Color).Bold() : text;
    }
}

/// <summary>Tells how much there is to do of one kind, and how much of it is done.</summary>
public abstract class ProgressCounter : BasicText
{
    protected abstract string Sprite { get; }

    protected abstract PlaceProgress Count(IEnumerable<LocationData> locations);

    public string GetText(int current, int total) => new PlaceProgress(current, total).GetText(Sprite);

    public void Show(bool show) => Object.Active = show;

    /// <summary>Gone where there is nothing to count.</summary>
    protected void ShowIfAny(IEnumerable<LocationData> locations)
    {
        var (current, total) = Count(locations);
        Show(total > 0);
        if (total > 0) SetText(GetText(current, total));
    }
}
