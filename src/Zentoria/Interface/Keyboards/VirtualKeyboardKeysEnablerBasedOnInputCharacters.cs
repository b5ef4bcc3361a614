namespace Zentoria.Interface.Keyboards;

/// <summary>Keeps only those keys usable that make sense for the text typed so far.</summary>
public sealed class VirtualKeyboardKeysEnablerBasedOnInputCharacters : Component
{
    [Authored] int _minCharForValidation = 1;
    [Authored] bool _allowValidationOnCharLimitOnly;
    [Authored] bool _refreshOnEnable = true;

    VirtualKeyboardInputData _inputData = null!;
    VirtualKeyboard _keyboard = null!;

    protected override void OnCreated()
    {
        _inputData = GetInParents<VirtualKeyboardInputData>()!;
        _keyboard = Get<VirtualKeyboard>()!;
    }

    protected override void OnEnabled()
    {
        if (_refreshOnEnable) Refresh();
    }

    protected override void OnStart() => _inputData.ValueProperty.Subscribe(_ => Refresh()).AddTo(this);

    public void Refresh()
    {
        var typed = _inputData.Value.Trim().Length;
        foreach (var key in _keyboard.GetKeys()) key.Enable(IsUseful(key, typed, _inputData.CharLimit.Value));
    }

    bool IsUseful(KeyboardKey key, int typed, int limit) => key switch
    {
        KeyboardValidateKey => typed >= (typed > 0 && _allowValidationOnCharLimitOnly ? limit : _minCharForValidation),
        KeyboardCharKey character => character.Value != '\0' && (limit <= 0 || typed < limit),
        KeyboardDelKey => typed > 0,
        _ => true
    };
}
