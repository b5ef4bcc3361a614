using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Keyboards;

/// <summary>The keyboard of the game's own keys that any view can open.</summary>
[AssetPath("Singletons/OnScreenVirtualKeyboard")]
public sealed class OnScreenVirtualKeyboard : SingletonFromAsset<OnScreenVirtualKeyboard>, IOpenable
{
    [Authored] VirtualKeyboardInputData _input = null!;
    [Authored] VirtualKeyboardModeSwitcher _modeSwitcher = null!;
    [Authored] SceneObject _content = null!;
    [Authored] SceneObject _background = null!;

    readonly Subject<Unit> onClose = new();
    readonly Subject<Unit> onAskToClose = new();
    readonly SerialDisposable askCloseDisposable = new();
    bool wasOpened;

    public bool Active => _content.ActiveInHierarchy;
    public VirtualKeyboardInputData VirtualKeyboard => _input;
    public ReadOnlyValue<string> ValueProperty => _input.ValueProperty;
    public Observable<string> OnSubmit => _input.OnInputSubmit;

    /// <summary>Once after it was open, whatever closed it.</summary>
    public Observable<Unit> OnClose => onClose;

    /// <summary>Whoever shows the keyboard closes it then.</summary>
    public Observable<Unit> OnAskToClose => onAskToClose;

    protected override void OnCreated() => askCloseDisposable.AddTo(this);

    protected override void OnFrame()
    {
        var isOpen = Active;
        if (wasOpened && !isOpen) onClose.OnNext(Unit.Default);
        wasOpened = isOpen;
    }

    protected override void OnDisabled() => askCloseDisposable.Disposable = null;

    /// <summary>On a keyboard that is open already only the permission to change layouts counts.</summary>
    public void Open(string input, KeyboardMode? mode, int charLimit, bool allowModeSwitch, bool showPlaceHolder, bool allowBackgroundClickToClose,
        bool closeOnSubmit, bool isPassword = false, bool isName = false)
    {
        _modeSwitcher.AllowSwitch(allowModeSwitch);
        if (Active) return;
        if (mode != null) _modeSwitcher.Switch(mode);
        _input.IsPassword.SetValue(isPassword);
        _input.IsName = isName;
        _input.SetCharLimit(charLimit, showPlaceHolder);
        _input.SetValue(input, appendCarret: true, fromInputField: false);
        _background.Active = allowBackgroundClickToClose;
        _content.Active = true;
        askCloseDisposable.Disposable = closeOnSubmit ? OnSubmit.Subscribe(_ => onAskToClose.OnNext(Unit.Default)) : null;
    }

    public void Show(bool show) => _content.Active = show;

    public bool IsOpened() => Active;

    public void AskToClose()
    {
        onAskToClose.OnNext(Unit.Default);
        askCloseDisposable.Disposable = null;
    }

    public void Close() => Show(false);
}
