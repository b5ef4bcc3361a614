using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Display;
using Zentoria.Engine.Input.Actions;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Game.Places;
using Zentoria.Game.Stamps;
using Zentoria.Input.Bindings;
using Zentoria.Interface.Badges;
using Zentoria.Interface.Features;
using Zentoria.Interface.SceneLoading;
using Zentoria.Minigames;
using Zentoria.Minigames.Saves;
using Zentoria.Save.Options;
using Zentoria.Save.Versioning;
using Zentoria.Story.Achievements;
using Zentoria.Story.Changelog;
using Zentoria.Story.Inventory;
using Zentoria.Story.Quests;
using Zentoria.Story.Secrets;
using Zentoria.World.Positions;

namespace Zentoria.Game.Saves;

/// <summary>
/// What each version changed for those who were already on the way. Steps never change once they were released: a new version
/// gets a step of its own at the end.
/// </summary>
public sealed partial class SaveVersioning : BaseVersioning
{
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;
    [Authored] QuestSaveDataHolder _questSavedData = null!;
    [Authored] FeaturesSavedDataHolder _featureSavedData = null!;
    [Authored] AchievementSaveDataHolder _achievementSavedData = null!;
    [Authored] HankoSavedDataHolder _hankoSavedData = null!;
    [Authored] MinigameSavedDataHolder _minigameSavedData = null!;
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;
    [Authored] BattleSavedDataHolder _battleSavedData = null!;
    [Authored] SceneTagSaveData _sceneTagSavedData = null!;
    [Authored] ConjugationSaveDataHolder _conjugationSavedData = null!;
    [Authored] BadgesSaveDataHolder _badgeSavedData = null!;
    [Authored] ChangelogSavedDataHolder _changelogSavedData = null!;
    [Authored] PlayerPositionSavedDataHolder _playerPositionSavedData = null!;
    [Authored] InventorySaveDataHolder _playerInventory = null!;
    [Authored] LocationSaveDataHolder _locationSavedData = null!;
    [Authored] OptionsSavedData _optionSavedData = null!;
    [Authored] ControlBindingSaveDataHolder _controlSaveData = null!;
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    [Authored] ChangelogDataArrayHolder _changelogList = null!;
    [Authored] InputActionReference[] _actionsToReset = [];
    [Authored] UnlockableConjugationForm[] _formsToUnlockFromBegining = [];

    [Authored] Quest _planeToJapan = null!;
    [Authored] Quest _lostLuggageQuest = null!;
    [Authored] Quest _konpirasanQuest = null!;
    [Authored] Quest _marugameCastleQuest = null!;
    [Authored] Quest _kourakuenQuest = null!;
    [Authored] Quest _roadToKurashikiQuest = null!;
    [Authored] Quest _roadToKurashiki1Quest = null!;
    [Authored] Quest _roadToKurashiki2Quest = null!;
    [Authored] Quest _kurashikiQuest = null!;
    [Authored] Quest _roadToKibitsuQuest = null!;
    [Authored] Quest _kibitsuJinjaQuest = null!;
    [Authored] Quest _bizenQuest = null!;
    [Authored] Quest _buddhistSchoolQuest = null!;
    [Authored] Quest _hinaseQuest = null!;
    [Authored] Quest _castleQuest = null!;
    [Authored] Quest _daisenQuest = null!;
    [Authored] Quest _tottoriQuest = null!;
    [Authored] Quest _tottoriDunesQuest = null!;
    [Authored] Quest _sandMuseumQuest = null!;
    [Authored] Quest _roadToHokueiQuest = null!;
    [Authored] Quest _hokueiQuest = null!;
    [Authored] Quest _roadToMisasaQuest = null!;
    [Authored] QuestObjective _marugameMasterLesson = null!;
    [Authored] QuestObjective _firstQuestObjectiveOfRoadToKurashiki2 = null!;
    [Authored] QuestObjective _gatheredAllChildrenInRoadHokuei = null!;

    [Authored] LessonData _razezuLesson = null!;
    [Authored] LessonData _longVoyelLesson = null!;
    [Authored] ConjugationLessonData _kagawaMasterLesson = null!;
    [Authored] ConjugationLessonData _dictionaryFormConjugationRavelinLesson = null!;
    [Authored] LessonData _deharimasenLesson = null!;
    [Authored] LessonData _naAdjectiveIntroLesson = null!;
    [Authored] LessonData _naAdjNegationLesson = null!;
    [Authored] LessonData _focusTestBeforeLesson = null!;
    [Authored] LessonData _hokueiChildrenLesson = null!;
    [Authored] UnlockableConjugationForm _deharimasenForm = null!;
    [Authored] UnlockableConjugationForm _adjectiveNaNounForm = null!;
    [Authored] UnlockableConjugationForm _presentPlainNegativeColNaAdj = null!;
    [Authored] UnlockableConjugationForm _presentNegativeFormalColNaAdj = null!;
    [Authored] UnlockableConjugationForm _presentPoliteNegativeCasualColNaAdj = null!;

    [Authored] FeatureData _kanjidexFeature = null!;
    [Authored] FeatureData _dictionaryFormFeature = null!;
    [Authored] FeatureData _focusTestFeature = null!;
    [Authored] BadgeData _focusTestBadge = null!;
    [Authored] AchievementData _secrets5Achievement = null!;
    [Authored] AchievementData _harmonicaAchievement = null!;
    [Authored] SecretData _realNinjaSecret = null!;
    [Authored] SecretData _ravelinLoveSecret = null!;
    [Authored] HankoData _kagawaHanko = null!;
    [Authored] ItemData _harmonica = null!;
    [Authored] BattleData _firstRivalBattle = null!;
    [Authored] BattleData _fatherBattle = null!;
    [Authored] BattleData _bizenQuestBattle = null!;
    [Authored] BattleData _roadToKurashiki1Battle = null!;
    [Authored] MinigameData _dartfoldMinigame = null!;
    [Authored] MinigameData _quillrunMinigame = null!;
    [Authored] LocationData _roadToKurashiki1Location = null!;
    [Authored] LocationData _roadToKurashiki2Location = null!;
    [Authored] SceneReferenceHolder _roadToKurashiki = null!;
    [Authored] SceneReferenceHolder _roadToKurashiki2Scene = null!;
    [Authored] SceneReferenceHolder _okayamaScene = null!;

    protected override void VersioningProcess(int saveVersion, int applicationVersion, string slot)
    {
        if (saveVersion <= 10100) Version_10100(slot);
        if (saveVersion <= 10200) Version_10200(slot);
        if (saveVersion <= 10399) StartKurashikiQuest_10400(slot);
        if (saveVersion <= 10504) Version_10500(slot, saveVersion);
        if (saveVersion <= 10600) AddNews(slot, 10600);
        if (saveVersion <= 10709) Version_10700(slot);
        if (saveVersion <= 10799) GoOn(slot, 10800, _kibitsuJinjaQuest, _bizenQuest);
        if (saveVersion <= 10899) Version_10900(slot);
        if (saveVersion <= 10999) GoOn(slot, 11000, _buddhistSchoolQuest, _hinaseQuest);
        if (saveVersion < 1000000) Version_1000000(slot);
        if (saveVersion < 1000015) AddNews(slot, 1000015);
        if (saveVersion < 1000106) GoOn(slot, 1000100, _castleQuest, _daisenQuest);
        if (saveVersion <= 1000109) Version_1000110(slot);
        if (saveVersion < 1000200) GoOn(slot, 1000200, _daisenQuest, _tottoriQuest);
        if (saveVersion < 1000300) Version_1000300(slot);
        // Eight digits: the castle is completed in every save up to now.
        if (saveVersion <= 10003006) Version_1003007(slot);
        if (saveVersion < 1000400) GoOn(slot, 1000400, _tottoriDunesQuest, _sandMuseumQuest);
        if (saveVersion <= 1000408) Version_1000408(slot);
        if (saveVersion < 1000500) GoOn(slot, 1000500, _sandMuseumQuest, _roadToHokueiQuest);
        if (saveVersion <= 1000504) Version_1000505(slot);
        if (saveVersion < 1000600) Version_1000600(slot);
        if (saveVersion < 1000704) Version_1000700(slot);
    }

    void AddNews(string slot, int version) => _changelogSavedData.ChangelogAddition(_changelogList, version, slot);

    /// <summary>Starts the next quest for those who had come to the end of the road when it became longer.</summary>
    void GoOn(string slot, int version, Quest completed, Quest next)
    {
        AddNews(slot, version);
        _questSavedData.StartQuestIfOtherIsCompleted(slot, completed, next);
    }

    string[] CompletedLessons(string slot) => _lessonSavedData.ReadData(slot)?.C ?? [];

    string[] Features(string slot) => _featureSavedData.ReadData(slot)?.F ?? [];

    void AddFeature(string slot, FeatureData feature)
    {
        var features = Features(slot);
        if (!features.Contains(feature.Key)) _featureSavedData.WriteData(slot, new() { F = [.. features, feature.Key] });
    }

    void AddAchievements(string slot, IReadOnlyCollection<string> keys)
    {
        if (keys.Count > 0) _achievementSavedData.WriteData(slot, new() { K = [.. (_achievementSavedData.ReadData(slot)?.K ?? []).Union(keys)] });
    }

    /// <param name="withFirstForms">Also those that a new game begins with; a slot without any gets them in any case.</param>
    void AddForms(string slot, IEnumerable<UnlockableConjugationForm> forms, bool withFirstForms = false)
    {
        var known = _conjugationSavedData.ReadData(slot)?.V ?? [];
        if (withFirstForms || known.Length == 0) known = [.. Keys(_formsToUnlockFromBegining).Union(known)];
        string[] all = [.. known.Union(Keys(forms))];
        if (all.Length > known.Length) _conjugationSavedData.WriteData(slot, new() { V = all });
    }

    static IEnumerable<string> Keys(IEnumerable<UnlockableConjugationForm> forms) => forms.Select(static x => x.Key);
}
