using Zentoria.Engine.Text;
using Zentoria.Interface.Texts;

namespace Zentoria.Interface.Keyboards;

/// <summary>Shows what is typed.</summary>
public sealed class VirtualKeyboardInputDataView : BasicText
{
    [Authored] VirtualKeyboardInputData _data = null!;

    protected override void OnStart() => _data.ValueProperty.Subscribe(SetText).AddTo(this);
}

/// <summary>Shows what is typed, a line below a character that may still become another one, and a mark for every character still missing.</summary>
public sealed class VirtualKeyboardInputWithPlaceHolderView : BasicText
{
    [Authored] char _placeHolderChar = 'ˍ';
    [Authored] VirtualKeyboardInputData _inputData = null!;

    protected override void OnStart() => _inputData.ShowPlaceHolder
        .CombineLatest(_inputData.ValueProperty, _inputData.CharLimit, _inputData.IsPassword, _inputData.KeyOfLastChar,
            (isShown, text, limit, isPassword, keyOfLastChar) =>
            {
                var shown = isPassword ? new string('●', text.Length) : text;
                var missing = isShown && limit > shown.Length ? new string(_placeHolderChar, limit - shown.Length) : "";
                return (keyOfLastChar is not null && shown is [.. var rest, var last] ? $"{rest}<u>{last}</u>" : shown) + missing;
            }).Subscribe(Show).AddTo(this);

    /// <summary>Of a long text its end is seen, where one is typing.</summary>
    void Show(string text)
    {
        SetText(text);
        _text.Align = _text.PreferredWidth > _text.Rect.Rect.Width ? HorizontalAlignment.Right : HorizontalAlignment.Center;
    }
}
