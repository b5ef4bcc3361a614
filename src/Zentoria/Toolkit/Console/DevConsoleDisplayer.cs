using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input.Actions;

namespace Zentoria.Toolkit.Console;

/// <summary>Opens and closes the console by its key and keeps its field ready for the next line.</summary>
public sealed class DevConsoleDisplayer : Component
{
    [Authored] InputActionReference _openOrClose = null!;
    [Authored] SceneObject _content = null!;
    [Authored] InputField _inputField = null!;

    protected override void OnCreated()
    {
        _openOrClose.Action!.Performed.Subscribe(_ => Show(!_content.Active)).AddTo(this);
        _inputField.Submitted.Subscribe(_ => Later.Frames(1, BeginLine).AddTo(this)).AddTo(this);
    }

    protected override void OnEnabled() => _openOrClose.Action!.Enable();

    protected override void OnDisabled() => _openOrClose.Action!.Disable();

    public void Show(bool show)
    {
        _content.Active = show;
        if (show) BeginLine();
    }

    void BeginLine()
    {
        _inputField.Value = "";
        _inputField.Activate();
    }
}
