using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using R3;
using Zentoria;
using Zentoria.Bench;
using Zentoria.Engine.Content;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Text;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;

if (args is ["learner", ..])
{
    LearnerReport.Write(args.Length > 1 ? int.Parse(args[1], CultureInfo.InvariantCulture) : 1);
    return;
}

if (args is ["stalls"])
{
    StallBench.Write();
    return;
}

if (args is ["sizes"])
{
    SizeBench.Write();
    return;
}

// What the engine adds to the bare drawing calls, all measured in one run. Times alone say little on another machine.
const int frames = 300;
const string town = "takamatsu";

using var app = new App();
app.AddTestServices();
var screen = new BenchScreen(1280, 720);
app.Services.Add<IScreen>(screen);

var cold = Time(() => ZentoriaGame.Start(app, town));
Frames(10);
var warm = Time(() => app.Scenes.LoadNow(town, SceneLoadMode.Single));
Frames(10);
Console.WriteLine($"the town, cold                {cold,8:0.0} ms");
Console.WriteLine($"the town again                {warm,8:0.0} ms   {warm / cold:0.00} of cold");

var dialogue = DialogueManager.Instance ?? SceneObject.Instantiate(ContentLibrary.Current.Get<Template>("story/dialogue")).Get<DialogueManager>()!;
Frames(5);
var speech = GameText.FromText("いらっしゃい！今日はいい天気ですね。お茶はいかがですか。すみません、駅はどこですか。");
dialogue.StartInteractiveDialogueObservable(DialogueNodeData.FromGameTexts(speech), new Sprite("cast/tome/happy"), GameText.FromText("トメ"), true).Subscribe();
Frames(1800);
Compare("town with a full dialogue");

var camera = WorldCamera.Current!;
for (var i = 0; i < 200; i++)
{
    var person = new SceneObject("person");
    person.Transform.Position = camera.Transform.Position + new Vector3(i % 20 * 1.4f - 14, i / 20 * 1.5f - 7, 0);
    person.AddComponent(new PersonRenderer { Look = WorldSystem.Instance.People.Look("tome") });
    app.Scenes.Active.Add(person);
}
Frames(10);
Compare("the same with 200 people");

var page = string.Concat(Enumerable.Repeat("今日はいい天気ですね。お茶を飲みながら、海を見ましょう。", 18));
using var text = new TextLayout(page, new TextStyle { Font = Fonts.Instance.Game, Size = 28 }, 1200);
var width = 1200f;
Console.WriteLine($"layout of {page.Length} characters      {Median(LayOutAgain),8:0.00} ms");

Console.WriteLine($"all tables                    {Median(static () => DataBench.LoadTables(), 10),8:0.0} ms");
DataBench.PlayLong();
Console.WriteLine($"a long journey is opened      {Median(DataBench.LoadSlot, 10),8:0.0} ms   200 at most");
Console.WriteLine($"the longest battle is made    {Median(DataBench.MakeTest, 50),8:0.0} ms   33 at most");

void LayOutAgain()
{
    width = 2401 - width;
    text.MaxSize = new Vector2(width, float.PositiveInfinity);
    _ = text.Size;
}

void Frames(int count)
{
    for (var i = 0; i < count; i++) app.RunFrame(1 / 60.0);
}

void Compare(string name)
{
    var calls = screen.Record(() => Frames(1));
    Frames(20);
    var before = GC.GetAllocatedBytesForCurrentThread();
    var frame = Median(() => Frames(1));
    var allocated = (GC.GetAllocatedBytesForCurrentThread() - before) / frames;
    var bare = Median(() => screen.Replay(calls));
    Console.WriteLine($"{name,-29} {frame,8:0.00} ms   {frame / bare:0.00} of the bare calls ({bare:0.00} ms), {allocated} B a frame");
}

static double Time(Action action)
{
    var start = Stopwatch.GetTimestamp();
    action();
    return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
}

static double Median(Action action, int runs = frames)
{
    var times = new double[runs];
    for (var i = 0; i < runs; i++) times[i] = Time(action);
    Array.Sort(times);
    return times[runs / 2];
}
