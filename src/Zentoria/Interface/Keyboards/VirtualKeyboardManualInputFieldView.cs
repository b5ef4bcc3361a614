using Zentoria.Engine.Canvas.Controls;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Keyboards;

/// <summary>Lets a text field and a keyboard edit the same text.</summary>
public sealed class VirtualKeyboardManualInputFieldView : Component
{
    const int extraCharacters = 6;

    [Authored] bool _blockInputIfNotFocused = true;
    [Authored] VirtualKeyboardInputData _inputData = null!;

    InputField inputField = null!;

    protected override void OnCreated()
    {
        inputField = Get<InputField>()!;
        inputField.HasKeysBeside = true;
    }

    protected override void OnStart()
    {
        // Romaji are longer than the kana they become, and so is かわきます than かわく: what is wrong is heard out, too.
        _inputData.CharLimit.Subscribe(x => inputField.CharacterLimit = x > 0 ? x + extraCharacters : 0).AddTo(this);
        _inputData.OnValueChanged.Where(static x => !x.FromInputField).Subscribe(x =>
        {
            inputField.SetWithoutNotify(x.Text);
            inputField.CaretPosition = _inputData.CaretPosition.Value;
        }).AddTo(this);
        _inputData.KeyOfLastChar.Subscribe(x => inputField.IsLetterUnfinished = x is not null).AddTo(this);
        // Asked at once: the same answer given again drops the selection of the field, which is heard of before the next frame.
        _inputData.OnWrongAnswer.AsUnitObservable().Merge(_inputData.OnSentBack.AsUnitObservable())
            .Select(_ => _inputData.IsAllSelected.Value).DelayFrame(1).Subscribe(isAllSelected =>
        {
            if (isAllSelected) inputField.SelectAll();
            Get<InputFieldAutoActivatorOnKeyboardKeyPressed>()?.Restart();
            Get<InputFieldAutoActivatorForKeyboard>()?.Activate();
        }).AddTo(this);
        inputField.Changed.Merge(inputField.Submitted).Subscribe(_ => OnFieldChanged()).AddTo(this);
    }

    protected override void OnEnabled()
    {
        inputField.Value = "";
        Observable.EveryValueChanged(inputField, static x => x.CaretPosition)
            .Where(_ => inputField.IsFocused).Subscribe(_inputData.SetCaretPosition).AddToEnabled(this);
        // What the player sees selected is what the keys replace.
        Observable.EveryValueChanged(inputField, static x => x.IsAllSelected).Subscribe(x => _inputData.IsAllSelected.SetValue(x)).AddToEnabled(this);
    }

    /// <summary>Reads the field itself: whoever heard of the edit first may have changed the text again.</summary>
    void OnFieldChanged()
    {
        if (inputField.Value is [' ' or '\u3000', ..]) inputField.SetWithoutNotify(inputField.Value.TrimStart());
        if (_blockInputIfNotFocused && !inputField.IsFocused) return;
        _inputData.SetValue(inputField.Value.WithoutBBCode().RemoveZeroWidthSpace(), appendCarret: false, fromInputField: true);
        _inputData.SetCaretPosition(inputField.CaretPosition);
    }
}
