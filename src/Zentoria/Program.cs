using Zentoria;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Platform.Windowing;

using var app = new App();
app.AddDeviceServices("Zentoria");
AudioOutput.Start(new SdlAudioDevice(AudioLibrary.Current));
using var window = new GameWindow(new WindowOptions());
app.Services.Add<IScreen>(window);
ZentoriaGame.Start(app, args.FirstOrDefault() ?? ZentoriaGame.FirstScene);
GameHost.Run(app, window);
