using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Keyboards;

namespace Zentoria.Game.Names;

/// <summary>Writes into the name field what the player types on the kana keyboard.</summary>
public sealed class KanaNameWriter : Component
{
    [Authored] VirtualKeyboardInputData _inputData = null!;
    [Authored] InputField _nameField = null!;

    protected override void OnEnabled() => _inputData.ValueProperty.Subscribe(name => _nameField.Value = name ?? "").AddToEnabled(this);
}
