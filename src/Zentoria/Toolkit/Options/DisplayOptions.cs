using Zentoria.Engine.Platform.Windowing;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Options;

public sealed class DisplayOptions : AppWide<DisplayOptions>
{
    public readonly FloatOption Brightness = new("brightness", 1, onlyForThisDevice: true);
    public readonly BoolOption WindowedMode = new("windowedMode", false);
    public readonly IntOption FPS = new("fpsOption", Utils.IsMobilePlateform(true) ? 60 : 90, onlyForThisDevice: true);
    public readonly BoolOption VSyncEnabled = new("vsyncEnabled", false, onlyForThisDevice: true);
    public readonly IntOption Resolution = new("resolution", CurrentResolution(), onlyForThisDevice: true);
    public readonly StringOption SmallUIRatio = new("smallUI2", "", onlyForThisDevice: true);

    public float? GetSmallUIRatio() => SmallUIRatio.Value switch
    {
        "16:9" => 16f / 9,
        "4:3" => 4f / 3,
        "5:4" => 1.25f,
        "16:10" => 1.6f,
        _ => null,
    };

    static int CurrentResolution()
    {
        var screen = App.Current.Services.Get<IScreen>();
        return screen.Resolutions.GetFirstIndex(screen.Display);
    }
}
