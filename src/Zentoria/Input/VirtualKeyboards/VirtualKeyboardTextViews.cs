using Zentoria.Interface.Texts;

namespace Zentoria.Input.VirtualKeyboards;

/// <summary>Shows what is typed.</summary>
public sealed class VirtualKeyboardInputDataView : BasicText
{
    [Authored] VirtualKeyboardInputData _data = null!;

    protected override void OnStart() => _data.ValueProperty.Subscribe(SetText).AddTo(this);
}

/// <summary>Shows what is typed, and a mark for every character still missing.</summary>
public sealed class VirtualKeyboardInputWithPlaceHolderView : BasicText
{
    [Authored] char _placeHolderChar = 'ˍ';
    [Authored] VirtualKeyboardInputData _inputData = null!;

    protected override void OnStart() => _inputData.ShowPlaceHolder
        .CombineLatest(_inputData.ValueProperty, _inputData.CharLimit, _inputData.IsPassword, (isShown, text, limit, isPassword) =>
        {
            var shown = isPassword ? new string('●', text.Length) : text;
            return isShown && limit > 0 ? shown.PadRight(limit, _placeHolderChar) : shown;
        }).Subscribe(SetText).AddTo(this);
}
