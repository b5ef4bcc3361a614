using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Input.Contexts;

public sealed class InputTypeSwitcher : TriggerableAction
{
    [Authored] InputType _inputType = null!;
    [Authored] ReactiveInputTypeVariable _currentInput = null!;

    public void Switch() => _currentInput.SetValue(_inputType);

    public override void Trigger(SceneObject? source) => Switch();
}

public sealed class InputTypeSelectionCommand : ConsoleCommand
{
    [Authored] InputTypeArrayHolder _allInputTypes = null!;
    [Authored] ReactiveInputTypeVariable _currentInput = null!;

    public override string Help => $"Select the input with the corresponding name.\nEx: {CommandWord} name.\n";

    public override int Process(string[] args)
    {
        if (args is not [var name, ..]) return ConsoleResult.MissingArgument;
        if (name == ListArg) return ShowList("List of input types:", _allInputTypes.Value.Select(static x => x.Name));
        if (Array.Find(_allInputTypes.Value, x => x.Name == name) is not { } found) return ConsoleResult.BadArgument;
        _currentInput.SetValue(found);
        return ConsoleResult.Done;
    }
}
