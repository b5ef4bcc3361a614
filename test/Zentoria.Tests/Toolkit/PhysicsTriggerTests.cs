using System.Numerics;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Tests.Toolkit;

public sealed class PhysicsTriggerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("content").FullName;
    readonly App app = new();

    public void Dispose()
    {
        app.Dispose();
        Directory.Delete(folder, true);
    }

    sealed class Counter : TriggerableAction
    {
        public int Count;

        public override void Trigger(SceneObject? source) => Count++;
    }

    (SceneObject Root, Counter Counter) Build(string trigger)
    {
        app.PrepareForTest();
        Directory.CreateDirectory(Path.Combine(folder, "templates"));
        File.WriteAllText(Path.Combine(folder, "templates", "place.xml"), $"""
            <Template><Object name="Place">
              <Object name="A" at="5,0"><Body /><CircleCollider radius="0.3" /></Object>
              <Object name="B" at="5,3"><Body /><CircleCollider radius="0.3" /></Object>
              <Object name="Area"><BoxCollider isTrigger="true" size="2,2" />{trigger}</Object>
            </Object></Template>
            """);
        var library = new ContentLibrary(folder, typeof(BaseTrigger).Assembly, SpareBlocks.Assembly);
        app.Services.Add(library);
        var root = library.Get<Template>("place").Build();
        var counter = root.Children[2].AddComponent(new Counter());
        app.Scenes.Active.Add(root);
        Assert.Empty(library.Problems);
        return (root, counter);
    }

    void Place(SceneObject one, float x, float y)
    {
        one.Transform.Position = new Vector3(x, y, 0);
        for (var i = 0; i < 20; i++) app.RunFrame(0.02);
    }

    [Fact]
    public void TheAreaFiresWhenTheLastOneArrives()
    {
        var (root, counter) = Build("""<TriggerWhenAllAreInside2DArea rigibodies="#A #B" />""");
        Place(root.Children[0], 0.5f, 0);
        Assert.Equal(0, counter.Count);
        Place(root.Children[1], -0.5f, 0);
        Assert.Equal(1, counter.Count);
        Place(root.Children[1], 5, 3);
        Place(root.Children[1], -0.5f, 0);
        Assert.Equal(2, counter.Count);
    }

    [Theory]
    [InlineData("", 2)]
    [InlineData("""triggerOnlyOnce="true" """, 1)]
    [InlineData("""triggerOnlyOnce="true" allowRetriggerIfObjectsAreFarAgain="true" """, 2)]
    public void TouchingFiresOncePerMeeting(string settings, int expected)
    {
        var (root, counter) = Build($"""
            <TriggerWhenObjectsColliderAreTouching {settings}><objects><ObjectAndTarget objectCollider="#A" targetCollider="#Area" /></objects></TriggerWhenObjectsColliderAreTouching>
            """);
        for (var meeting = 0; meeting < 2; meeting++)
        {
            Place(root.Children[0], 0, 0);
            Place(root.Children[0], 0.2f, 0);
            Place(root.Children[0], 5, 0);
        }
        Assert.Equal(expected, counter.Count);
    }
}
