/*
 * Instantiates a template under this object when its screen enters the stack. Taking the entry out
 * of `waiting` is what keeps a reopened screen from being made twice.
 */
namespace Zentoria.Interface.Screens;

/// <summary>Makes the objects of a screen when it first opens. They stay until the scene ends.</summary>
public sealed class ScreenFactory : Component
{
    readonly Dictionary<UIScreen, Template> waiting = [];

    [Authored] Template[] _screenTemplates = [];
    [Authored] UIScreenStack _stack = null!;

    protected override void OnStart()
    {
        foreach (var template in _screenTemplates) waiting.TryAdd(ScreenOf(template), template);
        // Screens already open raise no Added event here, so they are handled first, on a copy
        // that stays valid if a new object changes the stack.
        foreach (var screen in _stack.Stack.ToArray()) OnScreenOpened(screen);
        _stack.Stack.Added.Subscribe(x => OnScreenOpened(x.Value)).AddTo(this);
    }

    void OnScreenOpened(UIScreen screen)
    {
        if (waiting.Remove(screen, out var template)) SceneObject.Instantiate(template, Object);
    }

    static UIScreen ScreenOf(Template template) => template.FindAsset<UIScreenDisplayer, UIScreen>()
        ?? throw new InvalidOperationException($"The template {template.Name} shows no screen. Put a UIScreenDisplayer with a screen on its root.");
}
