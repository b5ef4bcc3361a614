using System.Numerics;
using Xunit;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.Buttons;
using Zentoria.Tests.Dictionary;
using Zentoria.Tests.Toolkit;
using Zentoria.Toolkit.Triggers;
using Zentoria.World.Directions;

namespace Zentoria.Tests.World;

/// <summary>What places can do with those who walk there.</summary>
public sealed class WalkerBlockTests : IDisposable
{
    const string walkers = """
        <Object name="A" tag="Player" at="5,0"><Body /><CircleCollider radius="0.3" /><DirectionDataContainer /></Object>
        <Object name="B" at="5,3"><Body /><CircleCollider radius="0.3" /><DirectionDataContainer /></Object>
        """;

    readonly AuthoredGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>A comes in facing right, turns up there and leaves, always standing; how often has it rung after each step?</summary>
    [Theory]
    [InlineData("TriggerOnWalkerEnter2D walkerCollider='#A'", "111")]
    [InlineData("TriggerOnWalkerEnter2D walkerCollider='#A' directionConstrain='Up'", "011")]
    [InlineData("TriggerOnWalkerEnter2D walkerCollider='#A' onlyIfMoving='true'", "000")]
    [InlineData("TriggerOnWalkerEnter2D walkerCollider='#B'", "000")]
    [InlineData("TriggerOnWalkersEnter2D walkers='#B #A'", "111")]
    [InlineData("TriggerOnWalkerExit2D walkerCollider='#A'", "001")]
    [InlineData("TriggerOnWalkerExit2D walkerCollider='#A' onlyIfMoving='true'", "000")]
    [InlineData("TriggerOnWalkersExit2D walkers='#B'", "000")]
    [InlineData("TriggerOnWalkerWithTagExit2D tag='Player'", "001")]
    [InlineData("TriggerOnWalkerWithTagExit2D tag='Dog'", "000")]
    [InlineData("TriggerOnExit2D", "001")]
    public void AreasNoticeWhoTheyAreFor(string trigger, string expected)
    {
        var place = game.Add("place", $"""{walkers}<Object name="Area"><BoxCollider isTrigger="true" size="2,2" /><{trigger} /><Bell /></Object>""");
        var (walker, bell, rings) = (place.Children[0], place.Children[2].Get<Bell>()!, "");
        Step(() => walker.Get<DirectionDataContainer>()!.SetDirection(Direction2D.Right), 0);
        Step(() => walker.Get<DirectionDataContainer>()!.SetDirection(Direction2D.Up), 0);
        Step(static () => { }, 5);
        Assert.Equal(expected, rings);

        void Step(Action turn, float x)
        {
            turn();
            walker.Transform.Position = new Vector3(x, 0, 0);
            game.Seconds(.3);
            rings += bell.Rings;
        }
    }

    [Theory]
    [InlineData("newDirection='Left'", Direction2D.Left)]
    [InlineData("newDirection='Left' doNotChangeDirection='true'", Direction2D.Up)]
    public void OnlyItsOwnWalkerIsPutElsewhere(string settings, Direction2D expected)
    {
        var place = game.Add("place", $"""
            {walkers}<Object name="There" at="9,9" />
            <Object name="Door"><DirectionalObjectTeleporter directionalObject="#A" newPosition="#There" triggerDelaySec=".5" {settings} /></Object>
            """);
        var (own, other, door) = (place.Children[0], place.Children[1], place.Children[3].Get<DirectionalObjectTeleporter>()!);
        own.Get<DirectionDataContainer>()!.SetDirection(Direction2D.Up);
        door.Teleport(other);
        game.Seconds(1);
        door.Teleport(own);
        door.Cancel();
        game.Seconds(1);
        Assert.Equal((5, 5), (own.Transform.Position.X, other.Transform.Position.X));
        door.Teleport(own);
        game.Seconds(1);
        Assert.Equal((9, 5, expected), (own.Transform.Position.X, other.Transform.Position.X, own.Get<DirectionDataContainer>()!.CurrentDirection));
    }

    /// <summary>A picture drawn for those who go to the right.</summary>
    [Theory]
    [InlineData(Direction2D.Right, 0, false)]
    [InlineData(Direction2D.Left, 0, true)]
    [InlineData(Direction2D.Up, 90, false)]
    [InlineData(Direction2D.Down, -90, false)]
    public void OnePictureServesAllDirections(Direction2D direction, float rotation, bool isMirrored)
    {
        var boat = game.Add("boat", $"""
            <DirectionDataContainer /><DirectionSwitcher directionData="#boat" newDirection="{direction}" />
            <Object name="Picture"><SpriteRenderer /><SpriteFliperAccordingToDirection /></Object>
            """);
        boat.Get<ITriggerable>()!.Trigger(null);
        var picture = boat.Children[0].Get<SpriteRenderer>()!;
        Assert.Equal((rotation, isMirrored, false), (picture.Transform.LocalRotation, picture.FlipX, picture.FlipY));
    }

    [Fact]
    public void ButtonsSendSomebodyOffAndStopThem()
    {
        var (walker, x) = (Walker("road", ""), 0f);
        walker.Children[0].Get<BasicButton>()!.TriggerAction();
        game.Seconds(1);
        walker.Children[1].Get<BasicButton>()!.TriggerAction();
        Assert.InRange(x = walker.Transform.Position.X, .5f, 20);
        game.Seconds(1);
        Assert.Equal(x, walker.Transform.Position.X, .1f);
    }

    [Fact]
    public void MudIsSlow()
    {
        var ways = Array.ConvertAll(new[] { "1", ".5" }, factor =>
        {
            var walker = Walker("road" + factor, $"""
                <Object name="Mud"><BoxCollider isTrigger="true" size="90,2" /><WalkSpeedAreaModifier speedModifier="{factor}" /></Object>
                """);
            walker.Children[0].Get<BasicButton>()!.TriggerAction();
            game.Seconds(1);
            var way = walker.Transform.Position.X;
            walker.Parent!.DestroyNow();
            return way;
        });
        Assert.Equal(.5, ways[1] / ways[0], .05);
    }

    /// <summary>Has one button to go right and one to stop.</summary>
    SceneObject Walker(string road, string ground)
    {
        var made = game.Add(road, $"""
            {ground}<Object name="Walker"><Body /><CircleCollider radius="0.3" /><DirectionDataContainer /><WalkManager />
              <Object name="Go" rect="center 9 9"><Button /><WalkToDirectionButton direction="Right" /></Object>
              <Object name="Stop" rect="center 9 9"><Button /><StopWalkButton /></Object>
            </Object>
            """);
        game.Seconds(.2);
        return made.Children[^1];
    }
}
