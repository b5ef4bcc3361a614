using Xunit;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Screens;
using Zentoria.Story.Dialogues;
using Zentoria.World.Interaction;

namespace Zentoria.Tests.Road;

public sealed class OneLifeTests() : WhimTests(1);

public sealed class AnotherLifeTests() : WhimTests(3);

/// <summary>Whatever somebody refuses, breaks off, loses or leaves, the road goes on to the noodles.</summary>
public abstract class WhimTests(int life)
{
    [Fact]
    public void TheRoadGoesOn()
    {
        using var game = new TestGame(ZentoriaGame.FirstScene);
        var player = new Whimsical(game, new Random(life));
        var hour = new FirstHour(game, player) { Patience = 60 };
        try
        {
            hour.Begin();
            foreach (var station in FirstHour.Stations.TakeWhile(static x => x != "houseExam"))
            {
                player.Wander();
                hour.PlayUntil(station);
            }
        }
        catch
        {
            game.Screenshot($"whim-{life}");
            throw;
        }
    }

    /// <summary>Now and then does something else than what is asked for.</summary>
    sealed class Whimsical(TestGame played, Random dice) : Traveller(played, Way.Keyboard)
    {
        static string? Shown => Asset<UIScreenStack>("screens/stack").GetLast()?.Name;

        /// <summary>Looks at this and that, and may go home in the middle of it.</summary>
        public void Wander()
        {
            for (var i = 0; i < 3; i++)
            {
                Attend();
                var things = game.App.Scenes.FindComponents<IInteractable>();
                if (things.Count == 0) continue;
                try
                {
                    TurnTo(things[dice.Next(things.Count)].Transform.Object.Name);
                }
                catch (InvalidOperationException)
                {
                    // Not everything can be reached from here.
                }
            }
            if (dice.NextSingle() < .4f) QuitAndReturn();
        }

        protected override void Answer()
        {
            if (game.IsShown && dice.NextSingle() < .04f && Refuse()) return;
            base.Answer();
        }

        bool Refuse()
        {
            switch (Shown)
            {
                case "dialogue" when game.FindOrNone("Answers/Answer1") is not null:
                    var answers = game.Find("Answers").GetAllInChildren<DialogueAnswerDataContainer>();
                    var answer = answers[dice.Next(answers.Count)];
                    Note($"whim {answer.Value!.GetGameText()}");
                    Hands.Use(answer.Object);
                    return true;
                // These take much longer than a talk.
                case "lesson" or "battle" when dice.NextSingle() < .9f:
                    return false;
                case "dialogue" or "lesson" or "battle":
                    Note($"breaks off {Shown}");
                    Hands.GoBack();
                    game.Seconds(.5);
                    return true;
                default:
                    return false;
            }
        }

        void QuitAndReturn()
        {
            Attend();
            Note("goes home");
            game.App.Scenes.LoadNow(ZentoriaGame.FirstScene, SceneLoadMode.Single);
            game.Until(() => game.FindOrNone("Journeys/Continue") is not null, 30);
            game.Seconds(.5);
            Hands.Use("Journeys/Continue");
            game.Until(() => game.App.Scenes.Active.Path != ZentoriaGame.FirstScene && game.IsShown, 30);
            Attend();
        }
    }
}
