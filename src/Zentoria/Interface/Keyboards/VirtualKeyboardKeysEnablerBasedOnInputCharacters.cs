namespace Zentoria.Interface.Keyboards;

/// <summary>Keeps only those keys usable that make sense for the text typed so far.</summary>
public sealed class VirtualKeyboardKeysEnablerBasedOnInputCharacters : Component
{
    [Authored] int _minCharForValidation = 1;
    [Authored] bool _allowValidationOnCharLimitOnly;
    [Authored] bool _refreshOnEnable = true;

    VirtualKeyboardInputData inputData = null!;
    VirtualKeyboard keyboard = null!;

    protected override void OnCreated()
    {
        inputData = GetInParents<VirtualKeyboardInputData>()!;
        keyboard = Get<VirtualKeyboard>()!;
    }

    protected override void OnEnabled()
    {
        if (_refreshOnEnable) Refresh();
    }

    protected override void OnStart()
    {
        inputData.ValueProperty.Subscribe(_ => Refresh()).AddTo(this);
        inputData.IsAllSelected.Subscribe(_ => Refresh()).AddTo(this);
    }

    public void Refresh()
    {
        var typed = inputData.Value.Trim().Length;
        foreach (var key in keyboard.GetKeys()) key.Enable(IsUseful(key, typed, inputData.CharLimit.Value));
    }

    bool IsUseful(KeyboardKey key, int typed, int limit) => key switch
    {
        KeyboardValidateKey => typed >= (typed > 0 && _allowValidationOnCharLimitOnly ? limit : _minCharForValidation),
        KeyboardCharKey character => character.Value != '\0' && (limit <= 0 || typed < limit || inputData.IsAllSelected.Value),
        KeyboardDelKey => typed > 0,
        _ => true
    };
}
