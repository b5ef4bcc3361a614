namespace Zentoria.Input.Contexts;

/// <summary>Shows something for one input type only.</summary>
public sealed class InputRelatedObjectDisplayer : Component
{
    [Authored] SceneObject _content = null!;
    [Authored] InputType _inputType = null!;
    [Authored] ReactiveInputTypeVariable _currentInput = null!;

    protected override void OnStart() => _currentInput.Property.Subscribe(x => Show(x == _inputType)).AddTo(this);

    public void Show(bool show) => _content.Active = show;
}
