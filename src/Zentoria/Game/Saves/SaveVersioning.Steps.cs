using Zentoria.Dictionary.Display;
using Zentoria.Engine.Input.Actions;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Game.Places;
using Zentoria.Interface.SceneLoading;
using Zentoria.Lessons;
using Zentoria.Minigames.Saves;
using Zentoria.Story.Achievements;
using Zentoria.Story.Quests;
using Zentoria.Toolkit.Options;
using Zentoria.World.Positions;

namespace Zentoria.Game.Saves;

public sealed partial class SaveVersioning
{
    const string retiredLesson = "masen";
    const int allStars = 3;

    void Version_10100(string slot)
    {
        AchievementsVersioning_10100(slot);
        CutSceneVersioning_10100(slot);
        ConjugationVersioning_10100(slot);
        KagawaMasterLessonVersioning_10100(slot);
        RavelinConjugationLessonVersioning_10100(slot);
        DehaarimasenFormVersioning_10100(slot);
    }

    void AchievementsVersioning_10100(string slot)
    {
        var lessons = CompletedLessons(slot);
        var secrets = _secretSavedData.ReadData(slot)?.S ?? [];
        var games = _minigameSavedData.ReadData(slot)?.M ?? [];
        var rival = Array.Find(_battleSavedData.ReadBattles(slot), x => x.K == _firstRivalBattle.Key);
        (string Key, bool IsEarned)[] achievements =
        [
            ("flightToJapan", _questSavedData.IsQuestCompleted(slot, _planeToJapan)),
            ("lostLuggage", _questSavedData.IsQuestCompleted(slot, _lostLuggageQuest)),
            ("kagawaHanko", HasKagawaStamp(slot)),
            ("kanjidex", Features(slot).Contains(_kanjidexFeature.Key)),
            ("dartfold", games.Any(x => x.Key == _dartfoldMinigame.Key)),
            ("quillrun", games.Any(x => x.Key == _quillrunMinigame.Key)),
            ("razezu", lessons.Contains(_razezuLesson.Key)),
            ("kabuki", lessons.Contains(_longVoyelLesson.Key)),
            ("ninja", secrets.Contains(_realNinjaSecret.Key)),
            ("ravelinLove", secrets.Contains(_ravelinLoveSecret.Key)),
            ("secret", secrets.Length > 0),
            ("rival3Stars", rival is not null && BattleScoreUtils.GetStarsNumberFromScore(rival.S) == allStars),
        ];
        AddAchievements(slot, [.. achievements.Where(static x => x.IsEarned).Select(static x => x.Key)]);
    }

    void CutSceneVersioning_10100(string slot)
    {
        if (_sceneTagSavedData.IsInScene(slot, "p1Train")) _sceneTagSavedData.SetSceneTag(slot, "trainOkayama");
    }

    void ConjugationVersioning_10100(string slot)
    {
        if (_conjugationSavedData.ReadData(slot)?.V is [_, ..]) AddForms(slot, _formsToUnlockFromBegining);
    }

    void KagawaMasterLessonVersioning_10100(string slot)
    {
        if (!HasKagawaStamp(slot)) return;
        AddForms(slot, _kagawaMasterLesson.Forms);
        _lessonSavedData.WriteData(slot, new()
        {
            C = [.. CompletedLessons(slot).Where(static x => x != retiredLesson).Append(_kagawaMasterLesson.Key).Distinct()],
            R = [.. (_lessonSavedData.ReadData(slot)?.R ?? []).Where(static x => x.K != retiredLesson)],
        });
    }

    void RavelinConjugationLessonVersioning_10100(string slot)
    {
        if (!Features(slot).Contains(_kanjidexFeature.Key)) return;
        _lessonSavedData.CompleteLessonIfNeeded(_dictionaryFormConjugationRavelinLesson, slot);
        AddForms(slot, _dictionaryFormConjugationRavelinLesson.Forms, withFirstForms: true);
        AddFeature(slot, _dictionaryFormFeature);
    }

    void DehaarimasenFormVersioning_10100(string slot)
    {
        if (CompletedLessons(slot).Contains(_deharimasenLesson.Key)) AddForms(slot, [_deharimasenForm], withFirstForms: true);
    }

    void Version_10200(string slot)
    {
        AchievementsVersioning_10200(slot);
        NaAdjectiveNounFormVersioning_10200(slot);
    }

    void AchievementsVersioning_10200(string slot)
    {
        if (_secretSavedData.ReadData(slot)?.S is { Length: > 4 }) AddAchievements(slot, [_secrets5Achievement.Key]);
    }

    void NaAdjectiveNounFormVersioning_10200(string slot)
    {
        if (CompletedLessons(slot).Contains(_naAdjectiveIntroLesson.Key)) AddForms(slot, [_adjectiveNaNounForm]);
    }

    void StartKurashikiQuest_10400(string slot)
    {
        if (!_questSavedData.IsQuestCompleted(slot, _kurashikiQuest))
            _questSavedData.StartQuestIfOtherIsCompleted(slot, _roadToKurashikiQuest, _kurashikiQuest);
    }

    void Version_10500(string slot, int saveVersion)
    {
        AddNews(slot, 10500);
        if (saveVersion <= 10499) FocusTestUnlock_10500(slot);
    }

    void FocusTestUnlock_10500(string slot)
    {
        if (!CompletedLessons(slot).Contains(_focusTestBeforeLesson.Key) || Features(slot).Contains(_focusTestFeature.Key)) return;
        AddFeature(slot, _focusTestFeature);
        var others = (_badgeSavedData.ReadData(slot)?.B ?? []).Where(x => x.K != _focusTestBadge.Key);
        _badgeSavedData.WriteData(slot, new() { B = [.. others, new() { K = _focusTestBadge.Key, V = 1 }] });
    }

    void Version_10700(string slot)
    {
        GoOn(slot, 10700, _roadToKibitsuQuest, _kibitsuJinjaQuest);
        CollocialFormsForAdjectives_10700(slot);
    }

    void CollocialFormsForAdjectives_10700(string slot)
    {
        if (!CompletedLessons(slot).Contains(_naAdjNegationLesson.Key)) return;
        AddForms(slot, [_presentPlainNegativeColNaAdj, _presentNegativeFormalColNaAdj, _presentPoliteNegativeCasualColNaAdj]);
    }

    void Version_10900(string slot)
    {
        GoOn(slot, 10900, _bizenQuest, _buddhistSchoolQuest);
        _playerPositionSavedData.ResetPositionInLevel(slot, _roadToKurashiki.Tag);
    }

    void Version_1000000(string slot)
    {
        GoOn(slot, 1000000, _hinaseQuest, _castleQuest);
        UnlockAchievementIfItemInInventory(slot);
    }

    void UnlockAchievementIfItemInInventory(string slot)
    {
        if (_playerInventory.ReadData(slot)?.I?.Any(x => x.K == _harmonica.Key && x.C > 0) ?? false)
            _achievementSavedData.UnlockAchievementIfNeeded(slot, _harmonicaAchievement);
    }

    void Version_1000110(string slot)
    {
        if (_questSavedData.IsQuestCompleted(slot, _bizenQuest)) _battleSavedData.UnlockBattleIfNeeded(slot, _bizenQuestBattle);
    }

    void Version_1000300(string slot)
    {
        GoOn(slot, 1000300, _tottoriQuest, _tottoriDunesQuest);
        RoadToKurashiki1_Addition_Versioning_1000300(slot);
    }

    /// <summary>Fits in a part of the road that was put in front of one that some had already walked.</summary>
    void RoadToKurashiki1_Addition_Versioning_1000300(string slot)
    {
        if (_questSavedData.IsQuestObjectiveCompleted(slot, _firstQuestObjectiveOfRoadToKurashiki2, _roadToKurashiki2Quest)) CountNewRoadAsWalked(slot);
        else if (_questSavedData.IsQuestCompleted(slot, _kourakuenQuest)) GoBackToNewRoad(slot);
    }

    void CountNewRoadAsWalked(string slot)
    {
        if (!_questSavedData.IsQuestCompleted(slot, _roadToKurashiki1Quest))
            _lessonSavedData.LessonsKeyMigration(Enumerable.Range(5, 17).ToDictionary(static x => $"p2g{x}", static x => $"p2g{x + 2}"), slot);

        _locationSavedData.UnlockLocationIfNeeded(_roadToKurashiki1Location, slot);
        _questSavedData.CompleteQuestIfNeeded(slot, _roadToKurashiki1Quest, _kourakuenQuest);
        _lessonSavedData.CompleteLessonIfNeeded("p2g5", slot, "naAdjNeg");
        _lessonSavedData.CompleteLessonIfNeeded("p2g6", slot, "p2g5");
        if (_lessonSavedData.IsLessonCompleted("p2g9", slot))
        {
            _lessonSavedData.CompleteLessonIfNeeded("p2g7", slot, "p2g6");
            _lessonSavedData.CompleteLessonIfNeeded("p2g8", slot, "p2g7");
        }
        _battleSavedData.UnlockBattleIfNeeded(slot, _roadToKurashiki1Battle);
    }

    void GoBackToNewRoad(string slot)
    {
        _questSavedData.StartQuestIfNeeded(slot, _roadToKurashiki1Quest);
        _locationSavedData.RemoveSavedLocationIfNeeded(_roadToKurashiki2Location, slot);
        _questSavedData.RemoveQuestIfStartedOrCompleted(slot, _roadToKurashiki2Quest);
        if (!_sceneTagSavedData.IsInScene(slot, _roadToKurashiki2Scene.Tag)) return;
        _sceneTagSavedData.SetSceneTag(slot, _okayamaScene.Tag);
        _playerPositionSavedData.TeleportToSceneAndPosition(slot, _okayamaScene.Tag, 9, -12);
    }

    void Version_1003007(string slot)
    {
        if (_questSavedData.IsQuestObjectiveCompleted(slot, _marugameMasterLesson, _marugameCastleQuest))
            _questSavedData.CompleteQuestIfNeeded(slot, _marugameCastleQuest, _konpirasanQuest);
    }

    void Version_1000408(string slot)
    {
        if (_battleSavedData.IsBattleUnlocked(slot, _fatherBattle)) _minigameSavedData.UnlockMinigamIfNeeded(slot, _dartfoldMinigame);
    }

    void Version_1000505(string slot)
    {
        if (_questSavedData.IsQuestObjectiveCompleted(slot, _gatheredAllChildrenInRoadHokuei, _roadToHokueiQuest))
            _lessonSavedData.CompleteLessonIfNeeded(_hokueiChildrenLesson, slot);
    }

    void Version_1000600(string slot)
    {
        GoOn(slot, 1000600, _roadToHokueiQuest, _hokueiQuest);
        FuriganaOptionChange(slot);
    }

    /// <summary>Takes over whether furigana are shown, which was an option of the device once.</summary>
    void FuriganaOptionChange(string slot)
    {
        var mode = new BoolOption("furigana", true).Value ? FuriganaMode.Always : FuriganaMode.Never;
        _furiganaSaveData.WriteData(slot, new() { O = (int)mode, K = _furiganaSaveData.ReadData(slot)?.K });
    }

    void Version_1000700(string slot)
    {
        GoOn(slot, 1000700, _hokueiQuest, _roadToMisasaQuest);
        ResetBindings(slot);
    }

    void ResetBindings(string slot)
    {
        _optionSavedData.Load(slot);
        _controlSaveData.Load(slot);
        foreach (var action in _actionsToReset.Select(static x => x.Action).OfType<InputAction>()) _controlSaveData.ResetToDefault(action);
        _controlSaveData.Save();
        _optionSavedData.Unload();
        _controlSaveData.Unload();
    }

    bool HasKagawaStamp(string slot) => _hankoSavedData.ReadData(slot)?.H?.Contains(_kagawaHanko.Key) ?? false;
}
