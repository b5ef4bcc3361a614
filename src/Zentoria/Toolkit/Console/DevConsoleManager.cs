using Zentoria.Engine.Canvas.Controls;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Console;

/// <summary>The console on the screen: what is typed into its field runs as a command.</summary>
[AssetPath("Singletons/DevConsole")]
public sealed class DevConsoleManager : SingletonFromAsset<DevConsoleManager>
{
    [Authored] ConsoleCommand[] _commands = [];

    DeveloperConsole console = null!;

    public void ProcessCommand(string command) => console.ProcessCommand(command);

    protected override void OnCreated()
    {
        console = new DeveloperConsole(_commands);
        GetInChildren<InputField>(includeInactive: true)!.Submitted.Subscribe(ProcessCommand).AddTo(this);
    }
}

/// <summary>Brings the console into being with its scene, for developers and for whoever asks for it when starting the game.</summary>
public sealed class DevConsoleInitializer : Component
{
    const string argument = "--console";

    protected override void OnStart()
    {
        if (Utils.IsDebugBuild || Environment.GetCommandLineArgs().Contains(argument)) _ = DevConsoleManager.Instance;
    }
}
