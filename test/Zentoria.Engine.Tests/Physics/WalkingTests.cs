using System.Numerics;
using Xunit;
using Zentoria.Engine.Physics;

namespace Zentoria.Engine.Tests.Physics;

public class WalkingTests
{
    const float step = .02f;

    readonly PhysicsWorld world = new();

    PhysicsBody Walker(float x, float y, bool isPushable = false)
    {
        var body = new PhysicsBody { Position = new Vector2(x, y), Owner = new Vector2(x, y), IsPushable = isPushable };
        world.Add(body);
        world.Add(isPushable
            ? new PhysicsShape(isCircle: false, new Vector2(.5f)) { Body = body, Center = body.Position }
            : new PhysicsShape(isCircle: true, new Vector2(.3f)) { Body = body, Center = body.Position });
        return body;
    }

    void Wall(float left, float bottom, float right, float top) =>
        world.Add(new PhysicsShape(isCircle: false, new Vector2(right - left, top - bottom) / 2) { Center = new Vector2(left + right, bottom + top) / 2 });

    void Walk(PhysicsBody body, Vector2 velocity, float seconds)
    {
        body.Velocity = velocity;
        for (var i = 0; i < MathF.Round(seconds / step); i++) world.Step(step);
        body.Velocity = Vector2.Zero;
    }

    [Theory]
    [InlineData(5, 1)]
    [InlineData(30, .05f)]
    [InlineData(300, .01f)]
    public void AWallHoldsAWalkerBack(float speed, float thickness)
    {
        Wall(2, -5, 2 + thickness, 5);
        var body = Walker(0, 0);
        Walk(body, new Vector2(speed, 0), 1);
        Assert.Equal(1.7f, body.Position.X, 3);
        Assert.Equal(0, body.Position.Y, 3);
    }

    [Fact]
    public void AWalkerSlidesAlongAWallOfManyBlocksWithoutFeelingTheSeams()
    {
        for (var x = 0; x < 10; x++) Wall(x, 0, x + 1, 1);
        var body = Walker(.5f, 1.3f);
        for (var i = 0; i < 100; i++)
        {
            var before = body.Position.X;
            Walk(body, new Vector2(4, -4), step);
            Assert.Equal(.08f, body.Position.X - before, 3);
            Assert.Equal(1.3f, body.Position.Y, 3);
        }
    }

    [Fact]
    public void AWalkerSlipsRoundACorner()
    {
        Wall(2, 0, 3, 5);
        var body = Walker(0, -.15f);
        Walk(body, new Vector2(5, 0), 1);
        Assert.True(body.Position.X > 3);
        Assert.InRange(body.Position.Y, -.31f, -.29f);
    }

    /// <summary>Who is sent somewhere stops where they always did, and so does who walks up to a post.</summary>
    [Theory]
    [InlineData(0, 5, true, true)]
    [InlineData(0, 5, false, false)]
    [InlineData(0, .4f, true, false)]
    public void WhoIsSteeredFindsTheDoorBesideThem(float bottom, float top, bool isSteered, bool isThrough)
    {
        Wall(2, bottom, 3, top);
        var body = Walker(0, .1f);
        for (var i = 0; i < 60; i++)
        {
            body.MoveTo(body.Position + new Vector2(.1f, 0), isSteered);
            world.Step(step);
        }
        Assert.Equal(isThrough, body.Position.X > 3);
    }

    [Fact]
    public void ACrateGivesWayUntilAWallStopsBoth()
    {
        Wall(4, -5, 5, 5);
        var body = Walker(0, 0);
        var crate = Walker(1, 0, isPushable: true);
        Walk(body, new Vector2(2, 0), .74f);
        Assert.Equal(1.48f, body.Position.X, 3);
        Assert.Equal(2.28f, crate.Position.X, 3);

        Walk(body, new Vector2(2, 0), 3);
        Assert.Equal(3.5f, crate.Position.X, 3);
        Assert.Equal(2.7f, body.Position.X, 3);
    }

    [Fact]
    public void ADestinationIsReachedInOneStepAndOnlyOnce()
    {
        var body = Walker(0, 0);
        body.MoveTo(new Vector2(.1f, .2f));
        world.Step(step);
        Assert.Equal(new Vector2(.1f, .2f), body.Position);
        body.Position = new Vector2(9, 9);
        world.Step(step);
        Assert.Equal(new Vector2(9, 9), body.Position);
    }

    [Fact]
    public void StepsDoNotAllocate()
    {
        var random = new Random(5);
        for (var i = 0; i < 40; i++)
        {
            var place = new Vector2(random.Next(15), random.Next(15));
            Wall(place.X, place.Y, place.X + 1, place.Y + 1);
        }
        var bodies = new List<PhysicsBody>();
        for (var i = 0; i < 40; i++)
        {
            var body = Walker(random.NextSingle() * 15, random.NextSingle() * 15);
            world.Add(new PhysicsShape(isCircle: true, Vector2.One) { Body = body, Center = body.Position, IsTrigger = true });
            bodies.Add(body);
        }

        // Lists still grow now and then where a crowd gathers; what a step needs would show in every stretch.
        Run(1000);
        var allocated = new long[20];
        for (var i = 0; i < allocated.Length; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Run(20);
            allocated[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Contains(0, allocated);

        void Run(int steps)
        {
            for (var i = 0; i < steps; i++)
            {
                foreach (var body in bodies)
                    if (random.Next(50) == 0 || body.Velocity == Vector2.Zero)
                        body.Velocity = 3 * Vector2.Normalize(
                            (Vector2)body.Owner! + 6 * new Vector2(random.NextSingle() - .5f, random.NextSingle() - .5f) - body.Position);
                world.Step(step);
            }
        }
    }
}
