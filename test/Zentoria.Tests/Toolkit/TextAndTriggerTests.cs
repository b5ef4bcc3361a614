using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Toolkit.Singletons;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Tests.Toolkit;

public sealed class TwoColumns : CSVDictionaryData
{
    protected override object GenerateDictionaryEntry(string key, string row) =>
        key == "broken" ? throw new OverflowException() : new SimpleText(GetStringContent("Text", SplitContent(row)));
}

public sealed class TextAndTriggerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("content").FullName;
    readonly App app = new();
    readonly ContentLibrary content;

    public TextAndTriggerTests()
    {
        app.PrepareForTest();
        Write("tables/some.tsv", "Key\tOther\tEnglish\nhello\t1\tHello #NAME!\nname\t2\tMika\nhello\t3\tnever\nshort\nbroken\t4\tnever");
        Write("assets/some.xml", """<TwoColumns table="some"><headers><DictionaryHeader key="Text" value="English" /></headers></TwoColumns>""");
        Write("assets/texts.xml", """<GameTextDictionaryVariable source="some" />""");
        Write("assets/shout.xml", """<UpperCaseTextFormatter />""");
        Write("templates/greeting.xml", """
            <Template><Object name="Greeting"><GameTextDataContainer /><GameTextDataSetter><gameText key="hello" dictionary="texts" formatters="shout">
              <parameters><item key="#NAME" dictionary="texts" replacementKey="name" /></parameters></gameText></GameTextDataSetter></Object></Template>
            """);
        app.Services.Add(content = new ContentLibrary(folder, typeof(GameText).Assembly, SpareBlocks.Assembly, typeof(TwoColumns).Assembly));
    }

    public void Dispose()
    {
        app.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void AGameTextResolvesItsKeyParametersAndFormatters()
    {
        var greeting = SceneObject.Instantiate(content.Get<Template>("greeting"));
        Assert.Equal("HELLO MIKA!", greeting.Get<GameTextDataContainer>()!.Value!.ToString());
        Assert.Equal("nobody", GameText.Parse("nobody"));
        Assert.Equal("hello", GameText.Parse("=hello"));
        var texts = content.Get<GameTextDictionaryVariable>("texts");
        Assert.Equal(["hello", "name"], texts.Keys);
        Assert.Empty(content.Problems);
    }

    [Fact]
    public void ATriggerFiresDisabledActionsButNotFromADisabledObject()
    {
        Write("templates/door.xml", """
            <Template><Object name="Door"><TriggerOnEnable /><ObjectEnabler object="#Light" enabled="false" /><Object name="Light" active="false" /></Object></Template>
            """);
        var door = content.Get<Template>("door").Build();
        door.Active = false;
        app.Scenes.Active.Add(door);
        var trigger = door.Get<TriggerOnEnable>()!;
        trigger.Trigger();
        Assert.False(door.Children[0].Active);
        door.Active = true;
        Assert.True(door.Children[0].Active);
        Assert.False(trigger.HasNoEffect());
    }

    [Theory]
    [InlineData("", 4, 4)]
    [InlineData("randomiser='1'", 6, 8)]
    public void ATriggerFiresAtItsIntervalsUntilItIsMuted(string settings, double least, double most)
    {
        Write("templates/drip.xml", $"<Template><Object name='Drip'><IntervalAutoTrigger {settings} /><Drops /></Object></Template>");
        var drip = SceneObject.Instantiate(content.Get<Template>("drip"));
        var (trigger, times) = (drip.Get<IntervalAutoTrigger>()!, drip.Get<Drops>()!.Times);
        Wait(30);
        Assert.All(times.Zip(times.Skip(1), static (a, b) => b - a), x => Assert.InRange(x, least, most + 0.1));
        var count = times.Count;
        trigger.Mute();
        Wait(30);
        Assert.Equal(count, times.Count);
        drip.Active = false;
        drip.Active = true;
        Wait(30);
        Assert.InRange(times.Count, count + 3, count + 7);

        void Wait(int seconds)
        {
            for (var i = 0; i < seconds * 60; i++) app.RunFrame(1 / 60.0);
        }
    }

    public sealed class Drops : TriggerableAction
    {
        public List<double> Times { get; } = [];

        public override void Trigger(SceneObject? source) => Times.Add(App.Current.Time.Time);
    }

    [Fact]
    public void ClosingSomethingClosesWhatWasOpenedAfterIt()
    {
        var closed = new List<string>();
        var stack = CancelableActionStack.Instance;
        Assert.False(stack.CancelLastAction());
        stack.Add(new CancelableAction(() => closed.Add("a")));
        var b = stack.Add(new CancelableAction(() => closed.Add("b")));
        stack.Add(new CancelableAction(() => closed.Add("c")));
        stack.Remove(b, alsoTriggerAction: false);
        Assert.Equal(["c"], closed);
        Assert.True(stack.CancelLastAction());
        Assert.Equal(["c", "a"], closed);
    }

    public sealed class Keeper : ComponentSingleton<Keeper>;

    public sealed class Only : Singleton<Only>;

    [Fact]
    public void SingletonsAreMadeOnceAndNeverAfterTheirEnd()
    {
        var keeper = Keeper.Instance;
        Assert.Same(keeper, Keeper.Instance);
        Assert.EndsWith("Keeper (Singleton)", keeper!.Object.Name);
        keeper.Object.DestroyNow();
        Assert.Null(Keeper.Instance);

        var first = new SceneObject("first").AddComponent<Only>();
        var second = new SceneObject("second").AddComponent<Only>();
        app.Scenes.Active.Add(first.Object);
        app.Scenes.Active.Add(second.Object);
        Assert.Same(first, Only.Instance);
        Assert.True(second == null);
    }

    void Write(string path, string text)
    {
        var file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
