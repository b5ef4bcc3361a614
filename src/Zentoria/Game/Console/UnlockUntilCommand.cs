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
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Toasts;
using Zentoria.Interface.Tutorials;
using Zentoria.Lessons.Running;
using Zentoria.Minigames.Saves;
using Zentoria.Save.Holders;
using Zentoria.Story.Achievements;
using Zentoria.Story.Quests;
using Zentoria.Toolkit.Console;

namespace Zentoria.Game.Console;

/// <summary>Puts the player where they would be had they played up to a place.</summary>
public sealed class UnlockUntilCommand : ConsoleCommand
{
    const string noTeleport = "-noTeleport";
    const string noOptional = "-noOptional";

    [Authored] LocationDataList _locations = null!;
    [Authored] JapaneseWordDictionary _dictionary = null!;
    [Authored] SpawnPointVariable _spawnPointVariable = null!;
    [Authored] SceneTagSaveData _sceneTagSavedData = null!;
    [Authored] LocationSaveDataHolder _locationSavedData = null!;
    [Authored] QuestSaveDataHolder _questSavedData = null!;
    [Authored] FeaturesSavedDataHolder _featureSavedData = null!;
    [Authored] BattleSavedDataHolder _battleSavedData = null!;
    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;
    [Authored] ConjugationSaveDataHolder _conjugationSavedData = null!;
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;
    [Authored] MinigameSavedDataHolder _minigameSavedData = null!;
    [Authored] AchievementSaveDataHolder _achievementsSavedData = null!;
    [Authored] TutorialsSavedDataHolder _tutorialSavedData = null!;
    [Authored] HankoSavedDataHolder _hankoSavedData = null!;

    public override string Help =>
        "Unlock everything until the given game area (lessons, feature etc.)\n" +
        $"ex: {CommandWord} levelKey\n" +
        "Unlock everything until the given game area, without teleport\n" +
        $"ex: {CommandWord} levelKey {noTeleport}\n" +
        "Unlock everything until the given game area, except optional, and without teleport\n" +
        $"ex: {CommandWord} levelKey {noTeleport} {noOptional}\n" +
        "To check the list of levels:\n" +
        $"{CommandWord} {ListArg}\n";

    public override int Process(string[] args)
    {
        if (args is not [var key, .. var wishes]) return ConsoleResult.MissingArgument;
        LocationData[] way = [.. _locations.GetOrderedLocation()];
        if (key == ListArg) return ShowList("List of locations:", way.Select(static x => x.Key));
        if (Array.FindIndex(way, x => x.Key == key) is var index && index < 0) return ConsoleResult.BadArgument;

        if (_conjugationSavedData.Count == 0) _conjugationSavedData.UnlockFirstForms();
        foreach (var location in way[..index]) Unlock(location, withOptional: !wishes.Contains(noOptional));
        BasicSaveData[] changed = [_locationSavedData, _questSavedData, _featureSavedData, _battleSavedData, _lessonSavedData, _wordSavedData, _wordsDueDate,
            _conjugationSavedData, _minigameSavedData, _achievementsSavedData, _tutorialSavedData, _hankoSavedData];
        foreach (var holder in changed) holder.Save();

        if (!wishes.Contains(noTeleport)) Teleport(way[index]);
        MicroMessageManager.Instance?.ClearQueue();
        return ConsoleResult.Done;
    }

    void Unlock(LocationData location, bool withOptional)
    {
        foreach (var battle in location.Battles.Where(x => withOptional || !x.IsOptional))
            _battleSavedData.SaveBattleScore(battle.Key, BattleData.DefaultScore, save: false);
        foreach (var feature in location.Features.Where(x => withOptional || !x.IsOptional)) _featureSavedData.UnlockFeature(feature, save: false);
        foreach (var lesson in location.Lessons) Complete(lesson);
        foreach (var quest in location.Quests.Where(x => withOptional || !x.IsOptional)) _questSavedData.CompleteQuest(quest, save: false);
        _locationSavedData.Unlock(location, save: false);
        foreach (var game in location.Minigames.Where(x => withOptional || !x.IsOptional)) _minigameSavedData.UnlockGame(game, save: false);
        foreach (var achievement in location.AchievementsNotOptional) _achievementsSavedData.Unlock(achievement, save: false);
        foreach (var tutorial in location.Tutorials) _tutorialSavedData.FinishTutorial(tutorial);
        foreach (var stamp in location.Hankos) _hankoSavedData.Unlock(stamp, save: false);
    }

    void Complete(LessonData lesson)
    {
        _lessonSavedData.CompleteLesson(lesson, save: false);
        LessonsEvents.Instance.LessonFinished(success: true, lesson);
        if (lesson is WordLessonData words) words.UnlockWords(_dictionary, _wordSavedData, _wordsDueDate);
        if (lesson is not ConjugationLessonData conjugation) return;
        foreach (var form in conjugation.Forms) _conjugationSavedData.Unlock(form, save: false);
    }

    void Teleport(LocationData location)
    {
        var scene = location.GetMainScene()!;
        _sceneTagSavedData.UpdateSceneTag(scene.Tag, save: true);
        _spawnPointVariable.Set(location.SpawnPointValue);
        SceneLoader.Instance?.LoadScene(scene.Path, LoadingType.LoadingScreen, SceneLoadMode.Single, transitionIn: true, transitionOut: true);
    }
}
