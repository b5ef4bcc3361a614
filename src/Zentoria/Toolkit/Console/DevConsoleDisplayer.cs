using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Toolkit.Console;

/// <summary>Opens and closes the console by its key and keeps its field ready for the next line.</summary>
public sealed class DevConsoleDisplayer : Component
{
    [Authored] InputActionReference _openOrClose = null!;
    [Authored] SceneObject _content = null!;
    [Authored] InputField _inputField = null!;

    CancelableAction? back;

    protected override void OnCreated()
    {
        _openOrClose.Action!.Performed.Subscribe(_ => Show(!_content.Active)).AddTo(this);
        // Keys that a field takes reach nobody else.
        _inputField.EditEnded.Where(static _ => InputSystem.Instance.Keyboard?[Key.Escape].WasPressedThisFrame == true).Subscribe(_ => Show(false)).AddTo(this);
        _inputField.Submitted.Subscribe(_ => Later.Frames(1, BeginLine).AddTo(this)).AddTo(this);
    }

    protected override void OnEnabled() => _openOrClose.Action!.Enable();

    protected override void OnDisabled() => _openOrClose.Action!.Disable();

    public void Show(bool show)
    {
        if (show == _content.Active) return;
        _content.Active = show;
        CancelableActionStack.Instance.Remove(back, alsoTriggerAction: false);
        back = show ? CancelableActionStack.Instance.Add(new CancelableAction(GoBack)) : null;
        if (show) BeginLine();
    }

    /// <summary>The stack has let go of its entry already.</summary>
    void GoBack()
    {
        back = null;
        Show(false);
    }

    void BeginLine()
    {
        // What was typed may have closed the console.
        if (!_content.Active) return;
        _inputField.Value = "";
        _inputField.Activate();
    }
}
