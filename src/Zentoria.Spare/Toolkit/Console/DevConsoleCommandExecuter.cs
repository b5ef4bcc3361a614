using Zentoria.Toolkit.Triggers;

namespace Zentoria.Toolkit.Console;

/// <summary>Runs a command as if it had been typed.</summary>
public sealed class DevConsoleCommandExecuter : TriggerableAction
{
    [Authored] ConsoleCommand _command = null!;
    [Authored] string _args = "";

    public override void Trigger(SceneObject? source) => DevConsoleManager.Instance?.ProcessCommand($"{_command.CommandWord} {_args}");
}
