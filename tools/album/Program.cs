using Zentoria.Album;
using Zentoria.Engine.Content;
using Zentoria.Engine.Storage;
using Zentoria.Testing;

var project = Path.GetDirectoryName(ContentFolder.Find())!;
if (args is ["readme"])
{
    new ReadmePictures(Path.Combine(project, "docs")).Take();
    return;
}

// Plays the whole story and shows every line in the picture that a player sees at that moment.
var folder = args.FirstOrDefault() ?? Path.Combine(project, "artifacts", "album");
using var game = new TestGame("title", prepare: static app =>
{
    var files = new MemoryFiles();
    app.Services.Add<IFiles>(files);
    app.Services.Add(new Preferences(files));
}) { IsDrawn = false };
using var sheets = new Sheets(folder);
var player = new Photographer(game, sheets);

var hour = new FirstHour(game, player);
hour.Begin();
foreach (var aim in FirstHour.Stations) Follow(aim, () => hour.PlayUntil(aim));
var road = new LongRoad(game, player) { IsEarnest = true };
foreach (var aim in LongRoad.Aims("rowAcross", "welcomeHome")) Follow(aim, () => road.Play(aim, aim));
foreach (var trouble in road.Troubles) Console.WriteLine(trouble);

void Follow(string aim, Action play)
{
    Console.WriteLine(aim);
    player.Task = aim;
    play();
    player.MeetEverybody();
}
