using Zentoria.Engine.Animation;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Drawing;
using Zentoria.Engine.World.People;
using Zentoria.Interface.Sound;
using Zentoria.Story.Postcard;
using Zentoria.Story.Sequences;
using Zentoria.Toolkit.Audio;
using Zentoria.World.Characters;
using Zentoria.World.Directions;
using Zentoria.World.Maps;
using Zentoria.World.Skins;
using Zentoria.World.Vehicles;

namespace Zentoria.World.Plays;

/// <summary>A step whose effect comes at once, so that a skipped one does the same. The scene may wait for the eye to follow.</summary>
public abstract class InstantAction(float seconds = 0) : BaseAction
{
    public sealed override Observable<Unit> PerformAction(BaseAction? previousAction)
    {
        SkipAction();
        return Observable.Return(Unit.Default).DelayInSec(seconds);
    }
}

public sealed class AppearAction(MapPeople people, string who, Func<Vector2> at) : InstantAction
{
    public override void SkipAction() => people.Appear(who, at());
}

public sealed class PlaceAction(SceneObject who, Func<Vector2> at) : InstantAction
{
    public override void SkipAction() => who.Transform.Position = new Vector3(at(), 0);
}

/// <summary>Has somebody look as the spot says, and sit where one can sit.</summary>
public sealed class SettleInAction(SceneObject who, MapSpot spot) : InstantAction
{
    public override void SkipAction()
    {
        who.Get<DirectionDataContainer>()!.SetDirection(spot.Facing.ToDirection());
        MapPeople.SitDown(who, spot);
    }
}

/// <summary>An animal sits down in a vehicle, behind where the player will, and goes along in it.</summary>
public sealed class TakeSeatAction(SceneObject who, SceneObject vehicle) : InstantAction
{
    /// <summary>So that it looks over the edge.</summary>
    const float height = .25f;

    public override void SkipAction()
    {
        // Where the place itself is left in the middle of the scene, its things may be gone before.
        if (vehicle == null) return;
        vehicle.GetAllInChildren<PassengerSeat>()[^1].SeatOn(who.Get<PotentialPassenger>()!);
        who.Transform.LocalPosition = new Vector3(0, height, 0);
    }
}

public sealed class LeaveAction(MapPeople people, string who) : InstantAction
{
    public override void SkipAction() => people.Leave(who);
}

/// <summary>Sends passers-by away until the scene is over.</summary>
public sealed class BeAloneAction(MapPeople people, PlayStage stage) : InstantAction
{
    public override void SkipAction()
    {
        stage.AtTheEnd(() => people.BeAlone(false));
        people.BeAlone(true);
    }
}

public sealed class CompanyAction(MapCompanions companions, string who, bool isWith) : InstantAction
{
    public override void SkipAction() => companions.Set(who, isWith);
}

/// <summary>Plays other music until the scene is over.</summary>
/// <param name="music">Nothing is silence.</param>
/// <param name="stays">Until the place is left.</param>
public sealed class PlayMusicAction(PlayStage stage, AssetReferenceAudio? music, bool stays = false) : InstantAction
{
    public override void SkipAction()
    {
        if (GameMusicPlayer.Instance is not { } player) return;
        if (music is null)
        {
            player.MuteCurrentMusic();
            return;
        }
        if (stays)
        {
            player.ChangeTo(music);
            return;
        }
        if (!player.IsMusicRunning(music)) stage.AtTheEnd(() => player.Stop(music));
        player.PlayMusic(music, forceAddToStack: false);
    }
}

/// <summary>Puts other clothes on somebody until the map is left.</summary>
public sealed class ChangeLookAction(SceneObject who, string look) : InstantAction
{
    public override void SkipAction() => Dress(who, look);

    public static void Dress(SceneObject who, string look)
    {
        if (who.Get<CreatureRenderer>() is { } animal)
        {
            animal.Drawing = "world/props/" + look;
            return;
        }
        who.Get<PersonRenderer>()!.Look = WorldSystem.Instance.People.Look(look) ?? throw new KeyNotFoundException($"Nobody of the cast is called '{look}'.");
        who.Get<NPCDataContainer>()?.SetData(ContentLibrary.Current.Get<NPCData>("people/" + look));
    }
}

/// <summary>Changes somebody's face until the scene is over.</summary>
public sealed class FeelAction(PersonRenderer who, PersonExpression expression, PlayStage stage) : InstantAction
{
    public override void SkipAction()
    {
        stage.AtTheEnd(() => who.Expression = PersonExpression.Calm);
        who.Expression = expression;
    }
}

public sealed class SetHourAction(TileMap map, float hour) : InstantAction
{
    public override void SkipAction() => map.Hour = hour;
}

/// <summary>Changes the weather until the scene is over.</summary>
public sealed class WeatherAction(Weather sky, WeatherKind kind, PlayStage stage) : InstantAction
{
    public override void SkipAction()
    {
        var before = sky.Kind;
        stage.AtTheEnd(() => sky.Kind = before);
        sky.Kind = kind;
    }
}

public sealed class DarkenAction(PlayStage stage, bool isDark) : InstantAction(stage.DarkDuration)
{
    public override void SkipAction() => stage.Darken(isDark);
}

public sealed class HoldUpAction(PlayStage stage, Sprite? picture, Func<string>? writing = null) : InstantAction(.3f)
{
    public override void SkipAction() => stage.Hold(picture, writing?.Invoke() ?? "");
}

public sealed class PutThingAction(PlayStage stage, string drawing, Func<Vector2> at, SceneObject? holder = null) : InstantAction(.3f)
{
    public override void SkipAction() => stage.Put(drawing, at(), holder);
}

public sealed class MoveThingAction(PlayStage stage, string drawing, Vector2 by) : BaseAction
{
    const float shortest = .6f;
    const float pace = 8;

    Tween? movement;

    /// <summary>A gull that flies away is seen flying.</summary>
    float Seconds => MathF.Max(shortest, by.Length() / pace);

    public override Observable<Unit> PerformAction(BaseAction? previousAction)
    {
        movement = stage.Move(drawing, by, Seconds);
        return Observable.Return(Unit.Default).DelayInSec(Seconds);
    }

    public override void SkipAction()
    {
        movement?.Kill();
        stage.Move(drawing, by, Seconds).Complete();
    }
}

public sealed class TakeThingAction(PlayStage stage, string drawing) : InstantAction(.3f)
{
    public override void SkipAction() => stage.Take(drawing);
}

/// <summary>Opens the postcard, which lights up by itself what the player knows of it, or does something to it.</summary>
public sealed class PostcardAction(float seconds, Action change) : BaseAction
{
    public override Observable<Unit> PerformAction(BaseAction? previousAction)
    {
        change();
        return Observable.Timer(TimeSpan.FromSeconds(seconds));
    }

    /// <summary>What changed for good is seen whenever the card is opened.</summary>
    public override void SkipAction() => PostcardView.Close();
}

/// <summary>The last step. A scene that is skipped in the middle of a step leaves everybody where its end would have.</summary>
public sealed class SettleAction(IReadOnlyList<BaseAction> played) : BaseAction
{
    public override Observable<Unit> PerformAction(BaseAction? previousAction) => Observable.Return(Unit.Default);

    public override void SkipAction()
    {
        foreach (var action in played) action.SkipAction();
    }
}
