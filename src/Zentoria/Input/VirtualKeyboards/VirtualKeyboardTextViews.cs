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
        .CombineLatest(_inputData.ValueProperty, _inputData.CharLimit, (isShown, text, limit) => isShown && limit > 0 ? text.PadRight(limit, _placeHolderChar) : text)
        .Subscribe(SetText).AddTo(this);
}
