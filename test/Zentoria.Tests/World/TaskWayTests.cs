using System.Numerics;
using Xunit;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.Tests.Road;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Walking;

namespace Zentoria.Tests.World;

public sealed class TaskWayTests
{
    /// <summary>Wherever the story goes on in another place, a mark lies before the way there, and a click on it leads out.</summary>
    [Fact]
    public void AMarkLeadsFromEachPlaceToTheNext()
    {
        var (book, troubles) = (Array.Empty<(string Step, string Place)>(), new List<string>());
        using (var game = new TestGame("empty") { IsDrawn = false })
        {
            var plans = Asset<QuestBook>("quests/book");
            book = [.. plans.Quests.Where(static x => !x.IsOptional).SelectMany(static x => x.GetObjectives()).Select(x => (x.Key, plans.PlanOf(x)!.Place))];
        }
        // People are flown and driven to the first places.
        foreach (var ((_, from), (step, place)) in book.Zip(book.Skip(1)).Where(static x => x.First.Place != x.Second.Place && x.First.Place is not ("plane" or "airport")))
        {
            var journey = new Journey();
            journey.Begin(from, () => Journey.Do(Journey.StepsUntil(step)));
            using var game = journey.Continue();
            game.SeeSceneOut();
            WalkOptions.Instance.ClickToMoveEnabled.Value = true;
            game.Seconds(1);
            if (game.App.Scenes.FindComponents<SpriteRenderer>().FirstOrDefault(static x => x.Sprite?.Path == "world/marks/way") is not { } mark)
            {
                troubles.Add($"{from}: no mark leads to {step} in {place}.");
                continue;
            }
            var at = mark.Object.Transform.Position.ToVector2();
            var player = game.Find("Player");
            var into = Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(mark.Object.Transform.Rotation));
            player.Transform.Position = new Vector3(at - into * 3, 0);
            game.Frames(10);
            game.Devices.Click(WorldCamera.Current!.WorldToScreen(at));
            var seconds = 0;
            while (game.App.Scenes.Active.Path == from && seconds++ < 8) game.Seconds(1);
            if (game.App.Scenes.Active.Path == from) troubles.Add($"{from}: a click on the mark to {step} in {place} does not lead there.");
        }
        Assert.True(troubles.Count == 0, string.Join("\n", troubles));
    }
}
