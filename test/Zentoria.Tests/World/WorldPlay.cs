using System.Numerics;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Interface.Navigation;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.Tests.Road;
using Zentoria.World.Interaction;
using Zentoria.World.Maps;

namespace Zentoria.Tests.World;

/// <summary>What one does again and again in the world.</summary>
static class WorldPlay
{
    /// <summary>Taps through whatever scene greets the player, until he may do as he likes.</summary>
    public static void SeeSceneOut(this TestGame game)
    {
        game.Seconds(.5);
        game.Until(() =>
        {
            if (game.Get<Interactor>("Player").Enabled.Value) return true;
            // Answers want to be read first.
            game.Seconds(game.App.Scenes.FindComponents<UseAfterReading>().Count == 0 ? .2 : .9);
            game.Tap(Key.Enter);
            return false;
        }, 60);
    }

    /// <summary>Through the whole story: goes wherever a task waits for somebody, then does it.</summary>
    public static IEnumerable<(string Task, string Scene, string[] People)> MeetWhoeverWaits(this TestGame game)
    {
        var (book, goals) = (Asset<QuestBook>("quests/book"), new TaskGoals(Asset<TalkBook>("talks")));
        var (saved, lessons) = (Asset<QuestSaveDataHolder>("saves/quests"), Asset<LessonsSavedDataHolder>("saves/lessons"));
        foreach (var quest in book.Quests.Where(static x => !x.IsOptional))
            foreach (var task in quest.GetObjectives())
            {
                Journey.HearScenesOnTheWay();
                foreach (var scene in WorldSystem.Instance.Maps.Names)
                {
                    var found = goals.Find(TaskGoalKind.Now, book.NextStepOf(task, saved), scene);
                    var people = found.Select(static x => x.Person).OfType<string>().ToArray();
                    if (people.Length == 0) continue;
                    game.App.Scenes.LoadNow(scene, SceneLoadMode.Single);
                    game.SeeSceneOut();
                    game.Frames(5);
                    yield return (task.Key, scene, people);
                }
                foreach (var lesson in book.PlanOf(task)!.EndsWhen.Where(static x => x[0] == "lesson"))
                    lessons.CompleteLesson(Asset<LessonData>("lessons/" + lesson[1]), save: false);
                saved.CompleteObjective(quest, task, autoSwitchToQuest: true);
                StoryConditions.Instance.NotifyChange();
            }
    }

    /// <summary>Stands beside something and turns where the key goes.</summary>
    public static void Stand(this TestGame game, string at, Vector2 beside, Key towards)
    {
        game.SeeSceneOut();
        game.Find("Player").Transform.Position = game.Find(at).Transform.Position + new Vector3(beside, 0);
        game.Frames(2);
        game.Hold(towards, .05);
        game.Frames(5);
    }
}
