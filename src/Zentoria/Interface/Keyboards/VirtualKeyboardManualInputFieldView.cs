using Zentoria.Engine.Canvas.Controls;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Keyboards;

/// <summary>Lets a text field and a keyboard edit the same text.</summary>
public sealed class VirtualKeyboardManualInputFieldView : Component
{
    const float DelayResetOnEnable = .2f;
    const int ExtraCharacters = 2;

    [Authored] bool _blockInputIfNotFocused = true;
    [Authored] bool _resetOnEnable = true;
    [Authored] VirtualKeyboardInputData _inputData = null!;

    InputField _inputField = null!;
    double _lastEnableTime;

    protected override void OnCreated() => _inputField = Get<InputField>()!;

    protected override void OnStart()
    {
        // Romaji are longer than the kana they become.
        _inputData.CharLimit.Subscribe(x => _inputField.CharacterLimit = x > 0 ? x + ExtraCharacters : 0).AddTo(this);
        _inputData.OnValueChanged.Where(static x => !x.FromInputField).Subscribe(x => _inputField.SetWithoutNotify(x.Text)).AddTo(this);
        _inputData.CaretPosition.Where(_ => !_inputField.IsFocused).Subscribe(x => _inputField.CaretPosition = x).AddTo(this);
        _inputField.Changed.Merge(_inputField.Submitted).Subscribe(_ => OnFieldChanged()).AddTo(this);
    }

    protected override void OnEnabled()
    {
        _inputField.Value = "";
        _lastEnableTime = App.Current.Time.Time;
        Observable.EveryValueChanged(_inputField, static x => x.CaretPosition)
            .Where(_ => _inputField.IsFocused).Subscribe(_inputData.SetCaretPosition).AddToEnabled(this);
    }

    protected override void OnFrame()
    {
        if (_resetOnEnable && App.Current.Time.Time - _lastEnableTime < DelayResetOnEnable) _inputField.Value = "";
    }

    /// <summary>Reads the field itself: whoever heard of the edit first may have changed the text again.</summary>
    void OnFieldChanged()
    {
        if (!_blockInputIfNotFocused || _inputField.IsFocused)
            _inputData.SetValue(_inputField.Value.WithoutBBCode().RemoveZeroWidthSpace(), appendCarret: false, fromInputField: true);
    }
}
