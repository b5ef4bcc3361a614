using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input.Actions;
using Zentoria.Toolkit.Options;

namespace Zentoria.Toolkit.Console;

/// <summary>Brings earlier lines back into the field; the last few outlive the game.</summary>
public sealed class DevConsoleCommandsHistoryHandler : Component
{
    const string commandHistoryKey = "devConsoleCommandHistory";
    const int maxCommands = 5;
    const char separator = ';';

    [Authored] InputActionReference _previousCommand = null!;
    [Authored] InputActionReference _nextCommand = null!;

    readonly List<string> lastCommands = [];
    InputField inputField = null!;
    int currentCommandIndex;

    protected override void OnCreated()
    {
        inputField = GetInChildren<InputField>(includeInactive: true)!;
        inputField.Submitted.Subscribe(Keep).AddTo(this);
        if (LocalPrefs.Instance.HasKey(commandHistoryKey)) lastCommands.AddRange(LocalPrefs.Instance.GetString(commandHistoryKey).Split(separator));
        currentCommandIndex = lastCommands.Count;
    }

    protected override void OnEnabled()
    {
        _previousCommand.Action?.Enable();
        _nextCommand.Action?.Enable();
    }

    protected override void OnDisabled()
    {
        _previousCommand.Action?.Disable();
        _nextCommand.Action?.Disable();
    }

    protected override void OnFrame()
    {
        if (_nextCommand.Action is { WasPressedThisFrame: true }) Show(currentCommandIndex + 1);
        if (_previousCommand.Action is { WasPressedThisFrame: true }) Show(currentCommandIndex - 1);
    }

    void Keep(string command)
    {
        lastCommands.Add(command);
        currentCommandIndex = lastCommands.Count;
        LocalPrefs.Instance.SetString(commandHistoryKey, string.Join(separator, lastCommands.TakeLast(maxCommands)));
    }

    /// <summary>Shows the line at this place; beyond either end the list begins again at the other.</summary>
    void Show(int index)
    {
        if (lastCommands.Count == 0) return;
        currentCommandIndex = index < 0 ? lastCommands.Count - 1 : index >= lastCommands.Count ? 0 : index;
        inputField.Value = lastCommands[currentCommandIndex];
        inputField.CaretPosition = inputField.Value.Length;
    }
}
