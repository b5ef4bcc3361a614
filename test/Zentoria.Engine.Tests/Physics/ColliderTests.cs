using System.Numerics;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Physics;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Physics;

public sealed class ColliderTests : IDisposable
{
    sealed class Listener : Component, ITriggerStayListener
    {
        public List<string> Heard { get; } = [];

        protected override void OnTriggerEnter(Collider other) => Heard.Add($"enter {other.Object.Name}");
        public void OnTriggerStay(Collider other) => Heard.Add($"stay {other.Object.Name}");
        protected override void OnTriggerExit(Collider other) => Heard.Add($"exit {other.Object.Name} at {other.Object.Get<Listener>()?.Object.Name}");
        protected override void OnCollisionEnter(Collision collision) =>
            Heard.Add(FormattableString.Invariant($"hit {collision.Other.Object.Name} at {collision.Point.X:0.0}"));

        public string Take()
        {
            var text = string.Join(", ", Heard);
            Heard.Clear();
            return text;
        }
    }

    readonly App app = new();

    public void Dispose() => app.Dispose();

    Listener Add(string name, float x, bool isTrigger = false, bool hasBody = false, SceneObject? parent = null)
    {
        var made = new SceneObject(name);
        made.Transform.LocalPosition = new Vector3(x, 0, 7);
        var listener = made.AddComponent<Listener>();
        made.AddComponent(new CircleCollider { IsTrigger = isTrigger });
        if (hasBody) made.AddComponent<Body>();
        if (parent == null) app.Scenes.Active.Add(made);
        else made.SetParent(parent);
        return listener;
    }

    void Step(int count = 1)
    {
        for (var i = 0; i < count; i++) app.RunFrame(0.02);
    }

    [Fact]
    public void ABodyTakesItsObjectAlongUntilAWall()
    {
        var walker = Add("walker", 0, hasBody: true);
        var wall = Add("wall", 3);
        var body = walker.Get<Body>()!;
        body.Velocity = new Vector2(5, 0);
        Step(10);
        Assert.Equal(1, walker.Transform.Position.X, 3);
        Step(90);
        Assert.Equal(new Vector3(2, 0, 7), walker.Transform.Position with { X = MathF.Round(walker.Transform.Position.X, 3) });
        Assert.Equal("hit wall at 2.5", walker.Take());
        Assert.Equal("hit walker at 2.5", wall.Take());

        walker.Transform.Position = new Vector3(9, 9, 7);
        Assert.Equal(new Vector2(9, 9), body.Position);
        Assert.Equal(new Vector2(9, 9), walker.Get<Collider>()!.Bounds.Center);
    }

    [Fact]
    public void ContactsOfAChildReachItsBodyAndDisabledComponentsToo()
    {
        var walker = Add("walker", 0, hasBody: true);
        var feet = Add("feet", 0, isTrigger: true, parent: walker.Object);
        walker.Enabled = false;
        Add("ground", 0, isTrigger: true);
        Step();
        Assert.Equal("enter ground", feet.Take());
        Assert.Equal("enter ground, enter ground", walker.Take());
    }

    public static TheoryData<string, bool> Endings => new()
    {
        { "object off", false }, { "parent destroyed", false }, { "collider off", false }, { "moved", false }, { "other layer", true }, { "solid now", true }
    };

    [Theory]
    [MemberData(nameof(Endings))]
    public void WhoVanishesLeavesAtOnceAndCanStillBeRead(string ending, bool returns)
    {
        var area = Add("area", 0, isTrigger: true);
        var house = new SceneObject("house");
        app.Scenes.Active.Add(house);
        var guest = Add("guest", .2f, isTrigger: true, hasBody: true, parent: house);
        Step();
        Assert.Equal("enter guest", area.Take());
        Step();
        Assert.Equal("stay guest", area.Take());

        switch (ending)
        {
            case "object off": guest.Object.Active = false; break;
            case "parent destroyed": house.DestroyNow(); break;
            case "collider off": guest.Get<Collider>()!.Enabled = false; break;
            case "moved": house.Transform.Position = new Vector3(5, 0, 0); break;
            case "other layer": guest.Object.Layer = 3; break;
            case "solid now": guest.Get<Collider>()!.IsTrigger = false; break;
        }
        Assert.Equal("exit guest at guest", area.Take());
        Step();
        Assert.Equal(returns ? "enter guest" : "", area.Take());
    }

    [Fact]
    public void WhatCodeMovesWithoutABodyIsReportedByWhatStandsStill()
    {
        var edge = Add("edge", 10);
        var view = Add("view", 0, isTrigger: true);
        Step(2);
        view.Transform.Position = new Vector3(9.5f, 0, 0);
        Step();
        Assert.Equal("enter view", edge.Take());
        Assert.Equal("enter edge", view.Take());
    }

    [Fact]
    public void QueriesSeeWhatWasChangedAMomentAgo()
    {
        var thing = Add("thing", 0);
        thing.Transform.LocalScale = new Vector3(2, -2, 1);
        thing.Transform.Position = new Vector3(5, 0, 0);
        thing.Object.Layer = 2;
        var hits = new List<ColliderHit>();
        PhysicsSystem.Current.Raycast(Vector2.Zero, Vector2.UnitX, 10, LayerMask.Parse("1 2"), hits);
        Assert.Equal(new ColliderHit(thing.Get<Collider>()!, new Vector2(4, 0), 4), Assert.Single(hits));
        var found = new List<Collider>();
        PhysicsSystem.Current.OverlapPoint(Vector2.Zero, LayerMask.All, found);
        Assert.Empty(found);
    }
}
