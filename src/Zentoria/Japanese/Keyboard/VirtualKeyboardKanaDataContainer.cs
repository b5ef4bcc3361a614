using Zentoria.Interface.Navigation;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Japanese.Keyboard;

/// <summary>What the keys of a kana pad share: the script, and the popup with the kana around a held key.</summary>
public sealed class VirtualKeyboardKanaDataContainer : Component
{
    public const int NoKanaPressed = -1;
    const string cancelTag = "FlickKeyboard";

    readonly ObservableValue<bool> isKatakana = new();
    readonly Subject<KeyboardKanaKey> onKanaKeyLongPressed = new();
    readonly Subject<Unit> onMultiKanaInputFinished = new();
    readonly ObservableValue<int> multiKanaKeySelectedIndex = new(NoKanaPressed);
    CancelableAction? cancelableAction;

    public ReadOnlyValue<bool> IsKatakana => isKatakana;

    /// <summary>The popup opened for a key.</summary>
    public Observable<KeyboardKanaKey> OnKanaKeyLongPressed => onKanaKeyLongPressed;

    public Observable<Unit> OnMultiKanaInputFinished => onMultiKanaInputFinished;

    /// <summary>The choice under the pointer: 0 the middle, 1 left, 2 up, 3 right, 4 down.</summary>
    public ReadOnlyValue<int> MultiKanaKeySelectedIndex => multiKanaKeySelectedIndex;

    public KeyboardKanaKey? LastKanaKeyLongPressed { get; private set; }

    /// <summary>Whoever goes on in the text field has no use for the popup any more.</summary>
    protected override void OnFrame()
    {
        if (cancelableAction is not null && UINavigator.Instance?.ElementInUse is InputFieldUINavigationTarget) Close();
    }

    protected override void OnDisabled()
    {
        if (cancelableAction is not null) FinishMultiKanaInput();
    }

    public bool IsOpenFor(KeyboardKanaKey key) => cancelableAction is not null && LastKanaKeyLongPressed == key;

    public void SetIsKatakana(bool isKatakana) => this.isKatakana.SetValue(isKatakana);

    /// <summary>Opens the popup; the back action then closes it first.</summary>
    public void MultiKanaKeyLongPressed(KeyboardKanaKey key)
    {
        LastKanaKeyLongPressed = key;
        onKanaKeyLongPressed.OnNext(key);
        cancelableAction ??= CancelableActionStack.Instance.Add(new CancelableAction(CancelMultiKanaInput) { Tag = cancelTag });
    }

    public void SelectMultiKanaKeyByIndex(int index) => multiKanaKeySelectedIndex.SetValue(index);

    public void UnSelectMultiKana() => SelectMultiKanaKeyByIndex(NoKanaPressed);

    /// <summary>Types the selected choice and closes the popup.</summary>
    public void FinishMultiKanaInput()
    {
        Close();
        if (LastKanaKeyLongPressed != null) UINavigator.Instance?.Select(LastKanaKeyLongPressed.Get<ButtonUINavigationTarget>(), false, true);
    }

    /// <summary>The back action: the stack has let go of its entry already.</summary>
    public void CancelMultiKanaInput()
    {
        cancelableAction = null;
        FinishMultiKanaInput();
    }

    public void ClearAction()
    {
        var action = cancelableAction;
        cancelableAction = null;
        CancelableActionStack.Instance.Remove(action, alsoTriggerAction: false);
    }

    void Close()
    {
        onMultiKanaInputFinished.OnNext(Unit.Default);
        UnSelectMultiKana();
        ClearAction();
    }
}

/// <summary>Leads from the root of a keyboard to its kana.</summary>
public sealed class VirtualKeyboardKanaDataContainerReferenceHolder : Component
{
    [Authored] VirtualKeyboardKanaDataContainer _container = null!;

    public VirtualKeyboardKanaDataContainer Container => _container;
}
