using System.Numerics;
using Xunit;
using Zentoria.Engine.Physics;

namespace Zentoria.Engine.Tests.Physics;

public class ContactTests
{
    readonly PhysicsWorld world = new();
    readonly Recorder contacts = new();

    public ContactTests() => world.Listener = contacts;

    PhysicsShape Add(string name, float x, bool isTrigger, bool hasBody, bool isCircle = true)
    {
        var body = hasBody ? new PhysicsBody { Position = new Vector2(x, 0) } : null;
        if (body != null) world.Add(body);
        var shape = new PhysicsShape(isCircle, new Vector2(.5f)) { Owner = name, Body = body, Center = new Vector2(x, 0), IsTrigger = isTrigger };
        world.Add(shape);
        return shape;
    }

    static void MoveTo(PhysicsShape shape, float x)
    {
        if (shape.Body == null) shape.Center = new Vector2(x, 0);
        else shape.Body.MoveTo(new Vector2(x, 0));
    }

    [Theory]
    [InlineData(true, true, true, true)]
    [InlineData(true, true, true, false)]
    [InlineData(true, true, false, true)]
    [InlineData(true, true, false, false)]
    [InlineData(true, false, true, true)]
    [InlineData(true, false, true, false)]
    [InlineData(true, false, false, true)]
    [InlineData(true, false, false, false)]
    [InlineData(false, true, false, false)]
    public void ATriggerReportsWhateverMeetsIt(bool movingIsTrigger, bool movingHasBody, bool otherIsTrigger, bool otherHasBody)
    {
        var moving = Add("a", 5, movingIsTrigger, movingHasBody);
        Add("b", 0, otherIsTrigger || !movingIsTrigger, otherHasBody);
        world.Step(.02f);
        Assert.Empty(contacts.Take());

        MoveTo(moving, .5f);
        world.Step(.02f);
        Assert.Equal(["enter a b", "enter b a"], contacts.Take());
        world.Step(.02f);
        Assert.Equal(["stay a b", "stay b a"], contacts.Take());
        MoveTo(moving, 5);
        world.Step(.02f);
        Assert.Equal(["exit a b", "exit b a"], contacts.Take());
    }

    public static TheoryData<string> WaysToEnd => ["removed", "not simulated", "moved", "moved with its body", "new layer", "made solid", "smaller"];

    [Theory]
    [MemberData(nameof(WaysToEnd))]
    public void WhatIsChangedByCodeLeavesInsideThatCall(string way)
    {
        var area = Add("area", 0, isTrigger: true, hasBody: false);
        var guest = Add("guest", .8f, isTrigger: false, hasBody: true);
        world.Step(.02f);
        contacts.Take();

        switch (way)
        {
            case "removed": world.Remove(guest); break;
            case "not simulated": guest.Body!.IsSimulated = false; break;
            case "moved": area.Center = new Vector2(-3, 0); break;
            case "moved with its body": guest.Body!.Position = new Vector2(3, 0); break;
            case "new layer": guest.Layer = 4; break;
            case "made solid": area.IsTrigger = false; break;
            case "smaller": area.HalfSize = new Vector2(.1f); break;
        }
        Assert.Equal(["exit area guest", "exit guest area"], contacts.Take());

        world.Step(.02f);
        Assert.Equal(way switch
        {
            "new layer" => ["enter area guest", "enter guest area"],
            "made solid" => ["hit area guest", "hit guest area"],
            _ => []
        }, contacts.Take());
    }

    [Fact]
    public void ThingsThatNeverMovedReportNothing()
    {
        Add("area", 0, isTrigger: true, hasBody: false);
        var wall = Add("wall", .5f, isTrigger: false, hasBody: false);
        world.Step(.02f);
        Assert.Empty(contacts.Take());

        wall.Center += new Vector2(.1f, 0);
        world.Step(.02f);
        Assert.Equal(["enter area wall", "enter wall area"], contacts.Take());
    }

    [Fact]
    public void WhoNeverHeardOfABeginHearsOfNoEnd()
    {
        Add("area", 0, isTrigger: true, hasBody: false);
        Add("coin", .5f, isTrigger: true, hasBody: true);
        contacts.Entered = (own, other) => world.Remove(own.Owner is "coin" ? own : other);
        world.Step(.02f);
        var heard = contacts.Take();
        Assert.Equal(2, heard.Length);
        Assert.Equal(heard[0].Replace("enter", "exit"), heard[1]);
        world.Step(.02f);
        Assert.Empty(contacts.Take());
    }

    [Fact]
    public void SolidShapesReportTheBeginOfATouchAndWhere()
    {
        var wall = Add("wall", 0, isTrigger: false, hasBody: false, isCircle: false);
        var walker = Add("walker", 2, isTrigger: false, hasBody: true);
        for (var i = 0; i < 20; i++)
        {
            walker.Body!.MoveTo(walker.Center - new Vector2(.1f, 0));
            world.Step(.02f);
        }
        Assert.Equal(["hit walker wall", "hit wall walker"], contacts.Take());
        Assert.All(contacts.Points, point => Assert.True(Vector2.Distance(point, new Vector2(.5f, 0)) < .01f));
        Assert.True(world.AreTouching(walker, wall));

        walker.Body!.Position = new Vector2(1.2f, 0);
        Assert.False(world.AreTouching(walker, wall));
    }

    [Fact]
    public void QueriesFindTriggersTooAndSortThem()
    {
        var first = Add("first", 0, isTrigger: true, hasBody: false);
        var far = Add("far", 6, isTrigger: false, hasBody: true);
        var near = Add("near", 3, isTrigger: true, hasBody: false, isCircle: false);
        near.Layer = 2;

        var hits = new List<RayHit>();
        world.Raycast(Vector2.Zero, Vector2.UnitX, 10, LayerMask.All, hits);
        Assert.Equal([new(first, Vector2.Zero, 0), new(near, new(2.5f, 0), 2.5f), new(far, new(5.5f, 0), 5.5f)], hits);
        world.Raycast(Vector2.Zero, Vector2.UnitX, 4, LayerMask.Of(2), hits);
        Assert.Equal(near, Assert.Single(hits).Shape);
        world.Raycast(new Vector2(0, .6f), Vector2.UnitX, 10, LayerMask.All, hits);
        Assert.Empty(hits);

        var found = new List<PhysicsShape>();
        world.OverlapCircle(new Vector2(1.5f, 0), 1.1f, LayerMask.All, found);
        Assert.Equal([first, near], found);
        world.OverlapPoint(new Vector2(3.4f, .4f), LayerMask.All, found);
        Assert.Equal([near], found);
        far.Body!.IsSimulated = false;
        world.OverlapPoint(far.Center, LayerMask.All, found);
        Assert.Empty(found);

        Assert.Equal(new Vector2(.5f, 0), first.ClosestPoint(new Vector2(2, 0)));
        Assert.Equal(new Vector2(3.2f, .1f), near.ClosestPoint(new Vector2(3.2f, .1f)));
        Assert.Equal(new Vector2(3.5f, .5f), near.ClosestPoint(new Vector2(9, 9)));
    }

    [Fact]
    public void AShapeLargerThanAnyGridIsFoundEverywhere()
    {
        var sky = new PhysicsShape(isCircle: false, new Vector2(100000)) { Owner = "sky", IsTrigger = true };
        world.Add(sky);
        var bird = Add("bird", 0, isTrigger: false, hasBody: true);
        bird.Body!.Position = new Vector2(77777, -5555);
        world.Step(.02f);
        Assert.Equal(["enter bird sky", "enter sky bird"], contacts.Take());
        world.Remove(sky);
        Assert.Equal(["exit bird sky", "exit sky bird"], contacts.Take());
    }
}
