using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Game.Places;
using Zentoria.Game.Stamps;
using Zentoria.Interface.Features;
using Zentoria.Lessons.Running;
using Zentoria.Minigames;
using Zentoria.Minigames.Saves;
using Zentoria.Save.Holders;
using Zentoria.Story.Inventory;
using Zentoria.Toolkit.Console;
using Zentoria.World.Skins;

namespace Zentoria.Game.Console;

public sealed class SuperUnlockCommand : ConsoleCommand
{
    const int itemsOfEach = 10;

    [Authored] FeatureDataList _gameFeatures = null!;
    [Authored] FeaturesSavedDataHolder _featureSavedData = null!;
    [Authored] MinigameDataList _minigames = null!;
    [Authored] MinigameSavedDataHolder _savedMinigameData = null!;
    [Authored] WordsSavedDataHolder _saveWordData = null!;
    [Authored] LessonDataList _gameLessons = null!;
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;
    [Authored] JapaneseWordDictionary _dictionary = null!;
    [Authored] ConjugationSaveDataHolder _conjugationSavedData = null!;
    [Authored] UnlockableConjugationFormArrayData _conjugationList = null!;
    [Authored] BattleDataList _gameBattles = null!;
    [Authored] LocationDataList _locations = null!;
    [Authored] BattleSavedDataHolder _battleSaveData = null!;
    [Authored] SkinCollectionDataHolder _unlockableSkins = null!;
    [Authored] SkinsUnlockedSavedDataHolder _unlockedSkins = null!;
    [Authored] HankoDataList _hankoList = null!;
    [Authored] HankoSavedDataHolder _hankoSavedData = null!;
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;
    [Authored] LocationSaveDataHolder _locationSavedData = null!;
    [Authored] ItemCatalog _gameItems = null!;
    [Authored] InventorySaveDataHolder _inventorySavedData = null!;

    public override string Help => "Unlock most of the game content (except quests).";

    public override int Process(string[] args)
    {
        ForEach(_gameFeatures.Value, x => _featureSavedData.UnlockFeature(x, save: false), _featureSavedData);
        ForEach(_minigames.Value, x => _savedMinigameData.UnlockGame(x, save: false), _savedMinigameData);
        ForEach(_gameLessons.Value, Complete, _lessonSavedData);
        ForEach(_conjugationList.Value, x => _conjugationSavedData.Unlock(x, save: false), _conjugationSavedData);
        ForEach(_gameBattles.Value, x => _battleSaveData.SaveBattleScore(x.Key, BattleData.DefaultScore, save: false), _battleSaveData);
        ForEach(_unlockableSkins.Value, x => _unlockedSkins.UnlockSkinElement(x, save: false), _unlockedSkins);
        ForEach(_hankoList.Value, x => _hankoSavedData.Unlock(x, save: false), _hankoSavedData);
        ForEach(_locations.Value, x => _locationSavedData.Unlock(x, save: false), _locationSavedData);
        ForEach(_gameItems.Value, x => _inventorySavedData.AddItem(x, itemsOfEach, dontSave: true), _inventorySavedData);
        return ConsoleResult.Done;
    }

    void Complete(LessonData lesson)
    {
        _lessonSavedData.CompleteLesson(lesson, save: false);
        if (lesson is WordLessonData words) words.UnlockWords(_dictionary, _saveWordData, _wordsDueDate);
    }

    static void ForEach<T>(T[] things, Action<T> unlock, BasicSaveData holder)
    {
        foreach (var thing in things) unlock(thing);
        holder.Save();
    }
}
