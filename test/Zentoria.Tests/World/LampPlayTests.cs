using System.Numerics;
using Xunit;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Components;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Lights;
using Zentoria.World.Vehicles;
using Zentoria.World.Walking;

namespace Zentoria.Tests.World;

public sealed class LampPlayTests
{
    [Fact]
    public void WhoeverTakesTheLightsBackSeesAllOfThemAgain()
    {
        using var game = new TestGame("bizenKiln") { IsDrawn = false };
        game.SeeSceneOut();
        foreach (var isOn in new[] { false, true })
        {
            LightOptions.Instance.LightsEnabled.SetValue(isOn);
            Assert.Equal(isOn, game.App.Scenes.FindComponents<Light2D>().Exists(static x => x.IsActiveAndEnabled));
        }
    }

    /// <summary>The click is meant for the lamp; the boat pushes against its bank until it gives up.</summary>
    [Fact]
    public void ALampThatWasClickedLightsAsSoonAsTheBoatLiesThere()
    {
        using var game = new TestGame("kurashiki");
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        StoryConditions.Instance.AnswerFor("done", static key => key == "thirdLine");
        Asset<HeardTalksSavedDataHolder>("saves/heardTalks").Add("kurashiki/thirdCall");
        StoryConditions.Instance.NotifyChange();
        game.Frames(5);
        var boat = game.Find("boatCanal");
        boat.GetInChildren<CarrierInteractable>()!.Boarding();
        game.Seconds(1.2);
        var lamp = game.Find("lampMountain").Transform.Position.ToVector2();
        boat.Transform.Position = new Vector3(lamp.X + 6, -14.6f, 0);
        game.Seconds(.5);
        game.Click(WorldCamera.Current!.WorldToScreen(lamp + new Vector2(0, .5f)));
        game.Until(() => Math.Abs(boat.Transform.Position.X - lamp.X) < 1, 10);
        game.Until(() => game.App.Scenes.FindComponents<Light2D>().Exists(static x => x.Object.Parent!.Name == "Light"), 1.5);
    }

    [Fact]
    public void LampsLightInTheOrderOfThePoemAWrongOnePutsThemOut()
    {
        using var game = new TestGame("kurashiki");
        game.SeeSceneOut();
        // Its talk begins with the third line of the card.
        Assert.Null(game.FindOrNone("lampMountain"));
        var ended = new List<string>();
        StoryConditions.Instance.AnswerFor("done", key => key == "thirdLine" || ended.Contains(key));
        StoryStarts.Instance.StartWith("done", ended.Add);
        Asset<HeardTalksSavedDataHolder>("saves/heardTalks").Add("kurashiki/thirdCall");
        StoryConditions.Instance.NotifyChange();
        game.Frames(5);
        Board();
        StopAt("lampTree");
        Assert.Equal(1, Burning());
        game.Seconds(.6);
        Assert.Equal(0, Burning());
        StopAt("lampMountain");
        StopAt("lampTree");
        game.Seconds(.6);
        Assert.Equal(0, Burning());
        foreach (var lamp in new[] { "lampMountain", "lampWater", "lampTree" }) StopAt(lamp);
        ComeBack();
        Assert.Equal(3, Burning());
        Board();
        StopAt("lampBridge");
        // Whoever clicked it goes on to lie beside it, with that of the moon on the other bank.
        LieAt(new Vector3(62.2f, -17.2f, 0));
        Assert.Equal(4, Burning());
        // The way to the next leads round the corner where that of the moon stands: one lets go too early, and turns too early.
        game.Find("boatCanal").Transform.Position = new Vector3(63, -17.4f, 0);
        game.Hold(Key.W, .3);
        game.Seconds(.4);
        game.Hold(Key.A, 1.2);
        Assert.Equal(4, Burning());
        foreach (var lamp in new[] { "lampBird", "lampMoon" }) StopAt(lamp);
        Assert.Equal(6, Burning());
        // Beneath the bridge.
        game.Hold(Key.D, .5);
        game.Hold(Key.S, 4);
        game.Seconds(1);
        Assert.Equal(["lightTheCanal"], ended);

        ComeBack();
        Assert.Equal(7, Burning());

        void ComeBack()
        {
            game.App.Scenes.LoadNow("kurashiki", SceneLoadMode.Single);
            game.Seconds(1);
        }
        void Board()
        {
            game.Find("boatCanal").GetInChildren<CarrierInteractable>()!.Boarding();
            game.Seconds(1.2);
        }
        void StopAt(string lamp)
        {
            var place = game.Find(lamp).Transform.Position;
            LieAt(place.X > 60 ? new Vector3(62.5f, place.Y, 0) : new Vector3(place.X, Math.Clamp(place.Y, -15.4f, -13.6f), 0));
        }
        void LieAt(Vector3 place)
        {
            game.Find("boatCanal").Transform.Position = place;
            game.Hold(Key.A, .1);
            game.Seconds(.8);
        }
        int Burning() => game.App.Scenes.FindComponents<Light2D>().Count(static x => x.Object.Parent!.Name == "Light");
    }
}
