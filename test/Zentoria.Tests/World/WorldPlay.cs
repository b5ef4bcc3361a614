using System.Numerics;
using Zentoria.Engine.Input;
using Zentoria.Interface.Navigation;
using Zentoria.World.Interaction;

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
