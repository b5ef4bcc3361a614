using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Story.Sequences;
using Zentoria.World.Characters;
using Zentoria.World.Directions;
using Zentoria.World.Following;
using Zentoria.World.Plays;

namespace Zentoria.World.Maps;

/// <summary>
/// After a scene everybody goes back to where the story has them, as soon as the player does not see it. Whoever ends the game before that
/// finds them where they were.
/// </summary>
public sealed partial class MapPeople
{
    [Authored] StraysSavedDataHolder _strays = null!;

    bool isAnybodyAstray;
    bool haveStraysChanged;

    protected override void OnStart()
    {
        foreach (var stray in _strays.On(Get<TileMap>()!.Scene.Name)) Guard.Run(stray, PutBack);
        EndScene();
    }

    protected override void OnFrame()
    {
        if (isAnybodyAstray && !ActionSequenceEvents.Instance.IsActionSequenceRelatedToPlayerRunning && IsSeen(PlaceOf(_player))) SendHome();
    }

    /// <summary>Until they are home, people are in nobody's way.</summary>
    public void EndScene()
    {
        isAnybodyAstray = haveStraysChanged = true;
        foreach (var person in visitors.Values) person.Get<Collider>()!.IsTrigger = true;
        foreach (var (person, home) in homes)
            if (PlaceOf(person) != home.At) person.Get<Collider>()!.IsTrigger = true;
    }

    void SendHome()
    {
        isAnybodyAstray = false;
        foreach (var (person, home) in homes)
        {
            var isHome = PlaceOf(person) == home.At && !away.Contains(person);
            if (isHome || IsCompanion(person)) continue;
            if (IsInSight(person) || IsSeen(home.At)) isAnybodyAstray = true;
            else BringHome(person, home);
        }
        foreach (var (who, visitor) in visitors)
        {
            // Whoever lives here by now is no visitor any more, also once they move out again.
            if (Settled(who) is not null) away.Add(visitor);
            if (!visitor.Active || IsCompanion(visitor)) continue;
            if (IsInSight(visitor)) isAnybodyAstray = true;
            else haveStraysChanged |= away.Add(visitor);
        }
        presence.Refresh();
        if (haveStraysChanged) _strays.Set(Get<TileMap>()!.Scene.Name, [.. FindStrays()]);
        haveStraysChanged = false;
    }

    void BringHome(SceneObject person, MapSpot home)
    {
        haveStraysChanged = true;
        away.Remove(person);
        person.Transform.Position = new Vector3(home.At, 0);
        person.Get<Collider>()!.IsTrigger = false;
        SitDown(person, home);
        person.Get<DirectionDataContainer>()!.SetDirection(home.Facing.ToDirection());
    }

    static bool IsInSight(SceneObject person) => person.Active && IsSeen(PlaceOf(person));

    static bool IsCompanion(SceneObject person) => person.Get<TargetFollowWalkerAI>() is { HasTarget: true };

    IEnumerable<Stray> FindStrays()
    {
        foreach (var (person, home) in homes)
            if (away.Contains(person)) yield return new Stray { N = person.Name, A = true };
            else if (IsLeftStanding(person) && PlaceOf(person) != home.At) yield return Describe(person);
        foreach (var visitor in visitors.Values)
            if (IsLeftStanding(visitor)) yield return Describe(visitor);
    }

    bool IsLeftStanding(SceneObject person) => person.Active && person.Parent == Object && !IsCompanion(person);

    static Stray Describe(SceneObject person) => new()
    {
        N = person.Name,
        X = person.Transform.Position.X,
        Y = person.Transform.Position.Y,
        D = person.Get<DirectionDataContainer>()!.CurrentDirection,
        L = person.Get<NPCDataContainer>()!.GetData()?.Key,
        S = person.Get<PersonRenderer>()!.Nearer,
        P = person.Get<PersonRenderer>()!.Posture,
    };

    void PutBack(Stray stray)
    {
        if (stray.A)
        {
            if (IsHere(stray.N)) Leave(stray.N);
            return;
        }
        Appear(stray.N, new Vector2(stray.X, stray.Y));
        var person = Find(stray.N);
        if (stray.L is { } look && look != DataOf(stray.N).Key) ChangeLookAction.Dress(person, look);
        SitDown(person, stray.S, stray.P);
        person.Get<DirectionDataContainer>()!.SetDirection(stray.D);
    }
}
