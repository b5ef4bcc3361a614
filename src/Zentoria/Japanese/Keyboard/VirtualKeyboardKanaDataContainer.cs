using Zentoria.Interface.Navigation;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Japanese.Keyboard;

/// <summary>What the keys of a kana pad share: the script, and the popup with the kana around a held key.</summary>
public sealed class VirtualKeyboardKanaDataContainer : Component
{
    public const int NoKanaPressed = -1;
    const string CancelTag = "FlickKeyboard";

    readonly ObservableValue<bool> _isKatakana = new();
    readonly Subject<KeyboardKanaKey> _onKanaKeyLongPressed = new();
    readonly Subject<Unit> _onMultiKanaInputFinished = new();
    readonly ObservableValue<int> _multiKanaKeySelectedIndex = new(NoKanaPressed);
    CancelableAction? _cancelableAction;

    public ReadOnlyValue<bool> IsKatakana => _isKatakana;

    /// <summary>The popup opened for a key.</summary>
    public Observable<KeyboardKanaKey> OnKanaKeyLongPressed => _onKanaKeyLongPressed;

    public Observable<Unit> OnMultiKanaInputFinished => _onMultiKanaInputFinished;

    /// <summary>The choice under the pointer: 0 the middle, 1 left, 2 up, 3 right, 4 down.</summary>
    public ReadOnlyValue<int> MultiKanaKeySelectedIndex => _multiKanaKeySelectedIndex;

    public KeyboardKanaKey? LastKanaKeyLongPressed { get; private set; }

    protected override void OnDisabled()
    {
        if (_cancelableAction is not null) FinishMultiKanaInput();
    }

    public bool IsOpenFor(KeyboardKanaKey key) => _cancelableAction is not null && LastKanaKeyLongPressed == key;

    public void SetIsKatakana(bool isKatakana) => _isKatakana.SetValue(isKatakana);

    /// <summary>Opens the popup; the back action then closes it first.</summary>
    public void MultiKanaKeyLongPressed(KeyboardKanaKey key)
    {
        LastKanaKeyLongPressed = key;
        _onKanaKeyLongPressed.OnNext(key);
        _cancelableAction ??= CancelableActionStack.Instance.Add(new CancelableAction(CancelMultiKanaInput) { Tag = CancelTag });
    }

    public void SelectMultiKanaKeyByIndex(int index) => _multiKanaKeySelectedIndex.SetValue(index);

    public void UnSelectMultiKana() => SelectMultiKanaKeyByIndex(NoKanaPressed);

    /// <summary>Types the selected choice and closes the popup.</summary>
    public void FinishMultiKanaInput()
    {
        _onMultiKanaInputFinished.OnNext(Unit.Default);
        UnSelectMultiKana();
        ClearAction();
        if (LastKanaKeyLongPressed != null) UINavigator.Instance?.Select(LastKanaKeyLongPressed.Get<ButtonUINavigationTarget>(), false, true);
    }

    /// <summary>The back action: the stack has let go of its entry already.</summary>
    public void CancelMultiKanaInput()
    {
        _cancelableAction = null;
        FinishMultiKanaInput();
    }

    public void ClearAction()
    {
        var action = _cancelableAction;
        _cancelableAction = null;
        CancelableActionStack.Instance.Remove(action, alsoTriggerAction: false);
    }
}

/// <summary>Leads from the root of a keyboard to its kana.</summary>
public sealed class VirtualKeyboardKanaDataContainerReferenceHolder : Component
{
    [Authored] VirtualKeyboardKanaDataContainer _container = null!;

    public VirtualKeyboardKanaDataContainer Container => _container;
}
