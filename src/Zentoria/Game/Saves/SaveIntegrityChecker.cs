using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Game.Places;
using Zentoria.Game.Stamps;
using Zentoria.Interface.Features;
using Zentoria.Interface.SceneLoading;
using Zentoria.Minigames;
using Zentoria.Minigames.Saves;
using Zentoria.Online.Leaderboards;
using Zentoria.Online.Names;
using Zentoria.Save.Holders;
using Zentoria.Save.Player;
using Zentoria.Save.Versioning;
using Zentoria.Story.Inventory;
using Zentoria.Story.Quests;
using Zentoria.Story.Secrets;
using Zentoria.Story.Talks;
using Zentoria.World.Gifts;
using Zentoria.World.Positions;
using Zentoria.World.Skins;
using Zentoria.World.Vehicles;

namespace Zentoria.Game.Saves;

/// <summary>
/// Puts right what no longer fits: the files of a slot may disagree with each other, or name what the game does not have any
/// more. What is dropped here stays in the copies that every update of a slot leaves behind.
/// </summary>
public sealed partial class SaveIntegrityChecker : BaseSaveIntegrityChecker
{
    [Authored] SaveVersioning _versioning = null!;
    [Authored] LessonDataList _lessons = null!;
    [Authored] MinigameDataList _minigames = null!;
    [Authored] JapaneseWordDictionary _wordDictionary = null!;
    [Authored] SkinCollectionDataHolder _unlockableSkins = null!;
    [Authored] SkinCollectionDataHolder _defaultSkins = null!;
    [Authored] GameSceneList _gameSceneList = null!;
    [Authored] LeaderboardData _battleLeaderboard = null!;
    [Authored] MinigameAndLeaderboardMappingData _minigameAndLeaderboard = null!;
    [Authored] LocationDataList _locationsData = null!;
    [Authored] SceneReferenceHolder _ritsurinScene = null!;
    [Authored] SceneReferenceHolder _kourakuenScene = null!;
    [Authored] SceneReferenceHolder _kurashikiScene = null!;
    [Authored] SceneReferenceHolder _roadToKurashiki1Scene = null!;
    [Authored] SceneReferenceHolder _sandMuseumScene = null!;
    [Authored] ItemCatalog _itemCatalog = null!;
    [Authored] TalkBook _talks = null!;
    [Authored] QuestBook _questBook = null!;
    [Authored] QuestArrayDataHolder _quests = null!;
    [Authored] Quest _firstRoomQuest = null!;
    [Authored] Quest _lostLuggageQuest = null!;
    [Authored] string _defaultRivalName = "";
    [Authored] FeatureData _bossChallengeFeature = null!;
    [Authored] BattleData _fatherBattle = null!;
    [Authored] UnlockableConjugationFormArrayData _conjugationList = null!;

    [Authored] LessonsSavedDataHolder _lessonsSaved = null!;
    [Authored] MinigameSavedDataHolder _minigamesSaved = null!;
    [Authored] SkinsUnlockedSavedDataHolder _unlockedSkinsSaved = null!;
    [Authored] SkinSavedDataHolder _playerSkinSaved = null!;
    [Authored] LearningWordsSaveDataHolder _wordsDueDateSaved = null!;
    [Authored] SceneTagSaveData _sceneSavedData = null!;
    [Authored] LocationSaveDataHolder _locationsSaved = null!;
    [Authored] HeardTalksSavedDataHolder _heardSaved = null!;
    [Authored] HankoSavedDataHolder _stampsSaved = null!;
    [Authored] SecretsSavedDataHolder _secretsSaved = null!;
    [Authored] NPCGiftSaveData _giftsSaved = null!;
    [Authored] QuestSaveDataHolder _questSavedData = null!;
    [Authored] CharacterNameSavedDataHolder _playerNameSavedData = null!;
    [Authored] CharacterNameSavedDataHolder _rivalNameSavedData = null!;
    [Authored] BackEndDisplayNameSaveDataHolder _backEndDisplayNameSavedData = null!;
    [Authored] BackEndLeaderboardSaveDataHolder _backEndLeaderboardSavedData = null!;
    [Authored] BattleSavedDataHolder _battleSavedData = null!;
    [Authored] PassengerCarrierSavedDataHolder _passengerCarrierSavedData = null!;
    [Authored] PlayerPositionSavedDataHolder _playerPositionSavedData = null!;
    [Authored] InventorySaveDataHolder _inventorySavedData = null!;
    [Authored] FeaturesSavedDataHolder _featureSavedData = null!;
    [Authored] ConjugationSaveDataHolder _conjugationSavedData = null!;

    public override void CheckIntegrity(string slot)
    {
        var isOfOtherVersion = _versioning.GetSaveVersion(slot, out _) != BaseVersioning.GetApplicationVersion();
        PlayerPositionIntegrity(slot);
        RecoverLostFiles(slot);
        StoryIntegrity(slot);
        if (isOfOtherVersion) LessonsIntegrity(slot);
        UnlockedSkinsCheck(slot);
        SkinDataCheck(slot);
        if (isOfOtherVersion) RemoveNotExistingMinigames(slot);
        if (isOfOtherVersion) WordsIntegrityCheck(slot);
        WordsFromLessonIntegrityCheck(slot);
        SceneIntegrityCheck(slot);
        BackEndNameIntegrity(slot);
        BackEndLeaderboardsIntegrity(slot);
        // The water may have changed with the version; else the player comes back on board.
        if (isOfOtherVersion) PassengerCarrierSaveIntegrity(slot);
        if (isOfOtherVersion) LeavePlacesWithoutAWayOut(slot);
        if (isOfOtherVersion) InventoryItemsSaveIntegrity(slot);
        QuestIntegrity(slot);
        RivalIntegrity(slot);
        FeatureUnlockIssue(slot);
        if (isOfOtherVersion) RemoveNotExistingConjugationForms(slot);
        KeepWhatHoldersForget(slot);
    }

    /// <summary>Keeps a copy of what the game does not know: bag and forms leave it out, and it would be gone with their next save.</summary>
    void KeepWhatHoldersForget(string slot)
    {
        if (_inventorySavedData.ReadData(slot)?.I?.Any(x => !_itemCatalog.Exist(x.K ?? "")) ?? false)
            SlotFiles.KeepCopy(slot, _inventorySavedData.FileNameWithExtension);
        if (_conjugationSavedData.ReadData(slot)?.V?.Any(x => !IsKnownForm(x)) ?? false) SlotFiles.KeepCopy(slot, _conjugationSavedData.FileNameWithExtension);
    }

    void UnlockedSkinsCheck(string slot)
    {
        if (_unlockedSkinsSaved.ReadData(slot)?.S is not { } saved) return;
        var known = Array.FindAll(saved, x => _unlockableSkins.GetSkinElement(x) is not null);
        if (known.Length < saved.Length) _unlockedSkinsSaved.WriteData(slot, new() { S = known });
    }

    /// <summary>Replaces a look that cannot be right by an empty record, which stands for the default one.</summary>
    void SkinDataCheck(string slot)
    {
        if (_playerSkinSaved.ReadData(slot)?.Skins is not { Length: > 0 } worn) return;
        var found = _unlockedSkinsSaved.ReadData(slot)?.S ?? [];
        var byDefault = _playerSkinSaved.GetDefaultValue().Skins;
        if (worn.Length < byDefault.Length || !worn.All(x => IsOwned(x.Key))) _playerSkinSaved.WriteData(slot, new());

        // What the default look is made of is always right: it is what a wrong look would be replaced by.
        bool IsOwned(string key) => _defaultSkins.GetSkinElement(key) is not null || byDefault.Any(x => x.Key == key)
            || (found.Contains(key) && _unlockableSkins.GetSkinElement(key) is not null);
    }

    void RemoveNotExistingMinigames(string slot)
    {
        if (_minigamesSaved.ReadData(slot)?.M is not { } saved) return;
        var known = Array.FindAll(saved, x => _minigames.Value.Any(game => game.Key == x.Key));
        if (known.Length < saved.Length) _minigamesSaved.WriteData(slot, new() { M = known });
    }

    /// <summary>Others see the player under the name that the player has here; each of the two brings back the other.</summary>
    void BackEndNameIntegrity(string slot)
    {
        var (name, shown) = (_playerNameSavedData.ReadName(slot, ""), _backEndDisplayNameSavedData.ReadData(slot)?.N ?? "");
        if (name == shown) return;
        if (name == "") _playerNameSavedData.WriteData(slot, new() { N = shown });
        else _backEndDisplayNameSavedData.WriteData(slot, new() { N = name, D = true });
    }

    void BackEndLeaderboardsIntegrity(string slot)
    {
        var scores = (_backEndLeaderboardSavedData.ReadData(slot)?.E ?? []).ToList();
        var hasChanged = false;

        var battles = _battleSavedData.ReadBattles(slot);
        if (battles.Length > 0) SetScore(_battleLeaderboard.Key, battles.Sum(static x => x.S));
        else RemoveScores([_battleLeaderboard.Key]);

        var games = _minigamesSaved.ReadData(slot)?.M ?? [];
        if (games.Length == 0) RemoveScores([.. _minigameAndLeaderboard.GetMinigameLeaderboardKeys()]);
        // A game that was never played has no score; as one it could be the best of all.
        foreach (var game in games.Where(static x => x.Score >= 0))
            if (_minigameAndLeaderboard.GetLeaderboardKey(game.Key ?? "") is { } board) SetScore(board, game.Score);

        if (hasChanged) _backEndLeaderboardSavedData.WriteData(slot, new() { E = [.. scores.Where(static x => !string.IsNullOrEmpty(x.K))] });

        void SetScore(string board, int score)
        {
            var saved = scores.Find(x => x.K == board);
            if (saved?.S == score) return;
            if (saved is null) scores.Add(saved = new() { K = board });
            (saved.S, saved.D, hasChanged) = (score, true, true);
        }

        void RemoveScores(string[] boards) => hasChanged |= scores.RemoveAll(x => boards.Contains(x.K)) > 0;
    }

    void InventoryItemsSaveIntegrity(string slot)
    {
        if (_inventorySavedData.ReadData(slot)?.I is not { } saved) return;
        var known = Array.FindAll(saved, x => _itemCatalog.Exist(x.K ?? ""));
        if (known.Length < saved.Length) _inventorySavedData.WriteData(slot, new() { I = known });
    }

    void QuestIntegrity(string slot)
    {
        if (_questSavedData.ReadData(slot) is not { C: { Length: > 0 } completed, R: { Length: > 0 } running }) return;
        var open = Array.FindAll(running, x => !completed.Contains(x.K));
        if (open.Length < running.Length) _questSavedData.WriteData(slot, new() { C = completed, R = open });
    }

    /// <summary>Names the rival in journeys that left the airport before she could be named there.</summary>
    void RivalIntegrity(string slot)
    {
        if (_questSavedData.IsQuestCompleted(slot, _lostLuggageQuest) && _rivalNameSavedData.ReadName(slot, "") == "")
            _rivalNameSavedData.WriteData(slot, new() { N = _defaultRivalName });
    }

    void FeatureUnlockIssue(string slot)
    {
        if (!_questSavedData.IsQuestCompleted(slot, _firstRoomQuest)) return;
        var features = _featureSavedData.ReadData(slot)?.F ?? [];
        if (!features.Contains(_bossChallengeFeature.Key)) _featureSavedData.WriteData(slot, new() { F = [.. features, _bossChallengeFeature.Key] });
        _battleSavedData.UnlockBattleIfNeeded(slot, _fatherBattle);
    }

    void RemoveNotExistingConjugationForms(string slot)
    {
        if (_conjugationSavedData.ReadData(slot)?.V is not { } saved) return;
        var known = Array.FindAll(saved, IsKnownForm);
        if (known.Length < saved.Length) _conjugationSavedData.WriteData(slot, new() { V = known });
    }

    bool IsKnownForm(string key) => Array.Exists(_conjugationList.Value, x => x.Key == key);
}
