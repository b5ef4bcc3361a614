/*
 * Starts the game in a window, or, with "check" as the sole argument, runs the content check and
 * returns its result. The steps build on each other: services, the claim on the data folder, font,
 * sound, window, scene. Another running game ends this one with 0, a missing font or failed start
 * with 1.
 */
using SkiaSharp;
using Zentoria;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Engine.Storage;
using Zentoria.Engine.Text;
using Zentoria.Game.Start;
using Zentoria.Interface.Localization;

using var app = new App();
if (args is ["check"])
{
    app.AddTestServices();
    return ContentCheck.Run(app);
}
app.AddDeviceServices("Zentoria");
using var running = RunningGame.TryBegin(app.Services.Get<IFiles>().DataFolder);
if (running is null)
{
    Tell("Title/Running");
    return 0;
}
if (!Fonts.Instance.Game.CanWrite('あ'))
{
    Tell("Title/NoFont");
    return 1;
}
AudioOutput.Start(new SdlAudioDevice(AudioLibrary.Current));
GameWindow window;
try
{
    window = new GameWindow(new WindowOptions());
    app.Services.Add<IScreen>(window);
    ZentoriaGame.Start(app, args.FirstOrDefault(static x => !x.StartsWith('-')) ?? ZentoriaGame.FirstScene);
    window.SetIcon(ArtLibrary.Instance.Image("title/icon", 3, SKColors.White).Image);
}
catch (Exception e) when (e is ContentException or SdlException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
using (window) GameHost.Run(app, window);
return 0;

// Its callers leave before ZentoriaGame.Start, so content and texts are set up here first.
void Tell(string text)
{
    ZentoriaGame.AddContent(app);
    SceneObject.Instantiate(ContentLibrary.Current.Get<Template>("managers/texts"));
    MessageBox.Show("Zentoria", new LocalizedString(text));
}
