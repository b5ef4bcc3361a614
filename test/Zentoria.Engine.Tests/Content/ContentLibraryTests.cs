using SkiaSharp;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Content;

public sealed class Place : DataAsset
{
    [Authored] public Place? _next;
    [Authored] public string _title = "nowhere";
    [Authored] public Optional<int> _rank;
    [Authored] public List<Station> _stations = [];
    [Authored] public Place[] _neighbours = [];
    public string Seen = "";

    protected override void OnLoaded() => Seen = _next?._title ?? "";
}

public abstract record Station(string Name);

public sealed record Port(string Name, int Ships = 1) : Station(Name);

public sealed record Halt(string Name, SKColor Colour) : Station(Name);

public sealed class Door : Component
{
    [Authored] public Place? _leadsTo;
    [Authored] public Knob? _knob;
    [Authored] public SceneObject[] _hinges = [];
    [Authored] public string[] _bells = [];
    [Authored] public Action? _onOpen;
}

public sealed class Knob : Component
{
    [Authored] public float _size = 1;
    [Authored] public SKColor _colour;
    public int Turned;

    public void Turn(int times) => Turned += times;
}

public sealed class ContentLibraryTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("content").FullName;
    readonly App app = new();

    ContentLibrary Library(params (string Path, string Text)[] files)
    {
        foreach (var (path, text) in files)
        {
            var file = Path.Combine(folder, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
        return new ContentLibrary(folder, typeof(ContentLibraryTests).Assembly);
    }

    public void Dispose()
    {
        app.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void AssetsAreOneInstanceAndMayReferInCycles()
    {
        var library = Library(
            ("assets/garden.xml",
                """<Place title="Garden" next="port" rank="3" neighbours="port garden"><stations><Port name="North" /><Halt name="Arch" colour="#FF000080" /></stations></Place>"""),
            ("assets/port.xml", """<Place title="Port" next="garden" />"""));
        var garden = library.Get<Place>("garden");
        var port = library.Get<Place>("assets/port");
        Assert.Same(port, garden._next);
        Assert.Same(garden, port._next);
        Assert.Equal(("Port", "Garden"), (garden.Seen, port.Seen));
        Assert.Equal(3, garden._rank.Or(0));
        Assert.False(port._rank.Enabled);
        Assert.Equal([new Port("North"), new Halt("Arch", new SKColor(255, 0, 0, 128))], garden._stations);
        Assert.Equal([port, garden], garden._neighbours);
        Assert.Empty(library.Problems);
    }

    const string door = """
        <Template>
          <Object name="Door">
            <Door knob="#Knob" hinges="#Upper #Lower" bells="ding dong" onOpen="#Knob.Turn(2)" />
            <Object name="Knob"><Knob size="2" colour="#102030" /></Object>
            <Object name="Upper" /><Object name="Lower" />
          </Object>
        </Template>
        """;

    [Fact]
    public void EveryCopyOfATemplatePointsIntoItselfAndKeepsItsOwnLists()
    {
        var library = Library(("templates/door.xml", door));
        var template = library.Get<Template>("door");
        var first = SceneObject.Instantiate(template).Get<Door>()!;
        var second = SceneObject.Instantiate(template).Get<Door>()!;
        second._onOpen!();
        Assert.Equal((0, 2), (first._knob!.Turned, second._knob!.Turned));
        Assert.Equal(["Upper", "Lower"], second._hinges.Select(x => x.Name));
        Assert.Same(second.Object, second._hinges[0].Parent);
        Array.Reverse(first._bells);
        Assert.Equal(["ding", "dong"], second._bells);
    }

    [Fact]
    public void AUsedTemplateIsChangedWhereNamesAndClassesMatchAndGrowsElsewhere()
    {
        var library = Library(("templates/door.xml", door), ("templates/house.xml", """
            <Template>
              <Object name="House">
                <Object name="Front" use="door" at="1,2"><Object name="Knob"><Knob size="5" /><Door /></Object><Object name="Bell" /></Object>
                <Object name="Back" use="templates/door" active="false" />
              </Object>
            </Template>
            """));
        var house = SceneObject.Instantiate(library.Get<Template>("house"));
        var front = house.Children[0];
        Assert.Equal(("Front", 1f, 2f), (front.Name, front.Transform.Position.X, front.Transform.Position.Y));
        Assert.Equal(["Knob", "Upper", "Lower", "Bell"], front.Children.Select(x => x.Name));
        var knob = front.Get<Door>()!._knob!;
        Assert.Equal((5f, new SKColor(16, 32, 48)), (knob._size, knob._colour));
        Assert.NotNull(knob.Get<Door>());
        Assert.Equal(2, house.Children[1].Get<Door>()!._knob!._size);
        Assert.False(house.Children[1].Active);
        Assert.Empty(library.Problems);
    }

    [Theory]
    [InlineData("""<Place titel="x" />""", "assets/bad.xml(1,8): Place has no field 'titel'. Did you mean 'title'?")]
    [InlineData("""<Plaec />""", "assets/bad.xml(1,2): there is no DataAsset of the class 'Plaec'. Did you mean 'Place'?")]
    [InlineData("""<Place next="nowhere" />""", "assets/bad.xml(1,8): there is no Place 'nowhere'.")]
    [InlineData("""<Place rank="many" />""", "assets/bad.xml(1,8): 'many' is no Int32: ")]
    [InlineData("""<Template><Object><Knob size="0,4" /></Object></Template>""", "assets/bad.xml(1,25): '0,4' is no Single: ")]
    [InlineData("""<Template><Object rotation="4,5" /></Template>""", "assets/bad.xml(1,19): '4,5' is no number")]
    [InlineData("""<Place><stations><Prot /></stations></Place>""", "assets/bad.xml(1,19): there is no Station of the class 'Prot'. Did you mean 'Port'?")]
    [InlineData("""<Place""", "assets/bad.xml: Unexpected end of file")]
    public void ErrorsSayWhereAndWhat(string text, string expected)
    {
        var library = Library(("assets/bad.xml", text));
        library.CheckAll();
        Assert.StartsWith(expected, library.Problems[0].Message);
    }

    [Fact]
    public void ABrokenReferenceIsReportedAndTheRestStillWorks()
    {
        var library = Library(("templates/bad.xml",
            """<Template><Object name="A"><Door knob="#Konb" onOpen="#Knob.Trun" /><Object name="Knob"><Knob /></Object></Object></Template>"""));
        library.CheckAll();
        Assert.Equal(2, library.Problems.Count);
        Assert.Contains("Did you mean 'Knob'?", library.Problems[0].Message);
        Assert.NotNull(SceneObject.Instantiate(library.Get<Template>("bad")).Get<Door>());
    }

    [Fact]
    public void AMisspeltObjectOfAUsedTemplateIsNamed()
    {
        var library = Library(
            ("templates/button.xml", """<Template><Object name="Button"><Object name="Label"><Knob /></Object></Object></Template>"""),
            ("templates/page.xml",
                """<Template><Object name="Page" use="button"><Object name="Lable"><Door /></Object><Object name="Hint" /></Object></Template>"""));
        library.CheckAll();
        Assert.Contains("has no 'Lable' to change. Did you mean 'Label'?", Assert.Single(library.Problems).Message);
    }

    [Fact]
    public void AHeldSceneWaitsAtNineTenthsThenReplacesTheOld()
    {
        var library = Library(("scenes/one.xml", """<Scene><Object name="One"><Knob /></Object></Scene>"""),
            ("scenes/two.xml", """<Scene><Object name="Two" tag="Player" /></Scene>"""));
        app.Services.Add<ISceneSource>(library);
        app.Scenes.LoadNow("one", SceneLoadMode.Single);
        var old = app.Scenes.Active.Roots[0];
        var load = app.Scenes.Load("two");
        load.AllowActivation = false;
        for (var i = 0; i < 60000 && load.Progress < 0.9f; i++)
        {
            app.RunFrame(0.01);
            Thread.Sleep(1);
        }
        Assert.Equal((0.9f, false), (load.Progress, load.IsDone));
        Assert.True(old != null);
        load.AllowActivation = true;
        app.RunFrame(0.01);
        app.RunFrame(0.01);
        Assert.True(load.IsDone);
        Assert.True(old == null);
        Assert.Equal("Two", app.Scenes.FindByTag("Player")?.Name);
    }
}
