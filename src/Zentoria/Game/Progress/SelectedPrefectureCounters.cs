using Zentoria.Dictionary.Curriculum;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Game.Places;
using Zentoria.Minigames.Saves;
using Zentoria.Online.Leaderboards;
using Zentoria.Story.Quests;

namespace Zentoria.Game.Progress;

/// <summary>Counts one kind of thing to do in all places of the chosen prefecture, also where there is none.</summary>
public abstract class SelectedPrefectureCounter : ProgressCounter
{
    [Authored] PrefectureDataReactiveDataHolder _selectedPrefecture = null!;

    protected override void OnEnabled() => _selectedPrefecture.Property.Subscribe(x => SetText(GetText(x))).AddToEnabled(this);

    public string GetText(PrefectureData? prefecture)
    {
        if (prefecture is null) return "";
        var (current, total) = Count(prefecture.Locations ?? []);
        return GetText(current, total);
    }
}

public sealed class SelectedPrefectureBattlesView : SelectedPrefectureCounter
{
    [Authored] BattleSavedDataHolder _battleSavedData = null!;

    protected override string Sprite => "Star";

    protected override PlaceProgress Count(IEnumerable<LocationData> locations) => PlaceProgress.OfBattles(locations, _battleSavedData);
}

public sealed class SelectedPrefectureLessonsView : SelectedPrefectureCounter
{
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;

    protected override string Sprite => "Word_Page";

    protected override PlaceProgress Count(IEnumerable<LocationData> locations) => PlaceProgress.OfLessons(locations, _lessonSavedData);
}

/// <summary>Gone where the chosen prefecture has none of its kind.</summary>
public abstract class SelectedPrefectureRareCounter : ProgressCounter
{
    [Authored] PrefectureDataReactiveDataHolder _selectedPrefecture = null!;

    protected override void OnStart() => _selectedPrefecture.Property.Subscribe(RefreshView).AddTo(this);

    public void RefreshView(PrefectureData? prefecture) => ShowIfAny(prefecture?.Locations ?? []);
}

public sealed class SelectedPrefectureQuestView : SelectedPrefectureRareCounter
{
    [Authored] QuestBook _book = null!;
    [Authored] QuestSaveDataHolder _questSavedData = null!;
    [Authored] bool _isOptionalQuests = false;

    protected override string Sprite => _isOptionalQuests ? "optional_quest" : "main_quest";

    protected override PlaceProgress Count(IEnumerable<LocationData> locations) => PlaceProgress.OfQuests(locations, _book, _questSavedData, _isOptionalQuests);
}

public sealed class SelectedPrefectureMinigameView : SelectedPrefectureRareCounter
{
    [Authored] MinigameSavedDataHolder _savedData = null!;

    protected override string Sprite => "gamepad";

    protected override PlaceProgress Count(IEnumerable<LocationData> locations) => PlaceProgress.OfMinigames(locations, _savedData);
}

public sealed class SelectedPrefectureRacingView : SelectedPrefectureRareCounter
{
    [Authored] BackEndLeaderboardSaveDataHolder _savedData = null!;

    protected override string Sprite => "racingFlag";

    protected override PlaceProgress Count(IEnumerable<LocationData> locations) => PlaceProgress.OfRaces(locations, _savedData);
}
