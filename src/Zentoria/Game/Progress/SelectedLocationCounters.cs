using Zentoria.Dictionary.Curriculum;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Game.Places;
using Zentoria.Minigames.Saves;
using Zentoria.Online.Leaderboards;
using Zentoria.Story.Quests;

namespace Zentoria.Game.Progress;

/// <summary>Counts one kind of thing to do in the chosen place; gone where there is none.</summary>
public abstract class SelectedLocationCounter : ProgressCounter
{
    [Authored] LocationDataReactiveDataHolder _selectedLocation = null!;

    protected override void OnStart() => _selectedLocation.Property.Subscribe(RefreshView).AddTo(this);

    public void RefreshView(LocationData? location) => ShowIfAny(location is null ? [] : [location]);
}

public sealed class SelectedLocationBattlesView : SelectedLocationCounter
{
    [Authored] BattleSavedDataHolder _battleSavedData = null!;

    protected override string Sprite => "Star";

    protected override PlaceProgress Count(IEnumerable<LocationData> locations) => PlaceProgress.OfBattles(locations, _battleSavedData);
}

public sealed class SelectedLocationLessonsView : SelectedLocationCounter
{
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;

    protected override string Sprite => "Word_Page";

    protected override PlaceProgress Count(IEnumerable<LocationData> locations) => PlaceProgress.OfLessons(locations, _lessonSavedData);
}

public sealed class SelectedLocationQuestView : SelectedLocationCounter
{
    [Authored] QuestBook _book = null!;
    [Authored] QuestSaveDataHolder _questSavedData = null!;
    [Authored] bool _isOptionalQuests = false;

    protected override string Sprite => _isOptionalQuests ? "optional_quest" : "main_quest";

    protected override PlaceProgress Count(IEnumerable<LocationData> locations) => PlaceProgress.OfQuests(locations, _book, _questSavedData, _isOptionalQuests);
}

public sealed class SelectedLocationMinigameView : SelectedLocationCounter
{
    [Authored] MinigameSavedDataHolder _savedData = null!;

    protected override string Sprite => "gamepad";

    protected override PlaceProgress Count(IEnumerable<LocationData> locations) => PlaceProgress.OfMinigames(locations, _savedData);
}

public sealed class SelectedLocationRacingGameView : SelectedLocationCounter
{
    [Authored] BackEndLeaderboardSaveDataHolder _savedData = null!;

    protected override string Sprite => "racingFlag";

    protected override PlaceProgress Count(IEnumerable<LocationData> locations) => PlaceProgress.OfRaces(locations, _savedData);
}
