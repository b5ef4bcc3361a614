namespace Zentoria.Interface.Screens;

public sealed class UIScreenStackDebugLogger : Component
{
    [Authored] UIScreenStack _stack = null!;

    protected override void OnCreated() => _stack.Stack.CountValue.Changes.Subscribe(_ => _stack.Log()).AddTo(this);
}
