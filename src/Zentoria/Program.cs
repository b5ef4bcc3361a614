using Zentoria;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Engine.Storage;
using Zentoria.Game.Start;
using Zentoria.Interface.Localization;

using var app = new App();
app.AddDeviceServices("Zentoria");
using var running = RunningGame.TryBegin(app.Services.Get<IFiles>().DataFolder);
if (running is null)
{
    ZentoriaGame.AddContent(app);
    SceneObject.Instantiate(ContentLibrary.Current.Get<Template>("managers/texts"));
    MessageBox.Show("Zentoria", new LocalizedString("Title/Running"));
    return;
}
AudioOutput.Start(new SdlAudioDevice(AudioLibrary.Current));
using var window = new GameWindow(new WindowOptions());
app.Services.Add<IScreen>(window);
ZentoriaGame.Start(app, args.FirstOrDefault() ?? ZentoriaGame.FirstScene);
GameHost.Run(app, window);
