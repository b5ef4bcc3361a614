using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Screens;

namespace Zentoria.Interface.Tutorials;

/// <summary>Hides an object that would be in the way of an explanation.</summary>
public sealed class ObjectDisablerDuringTutorial : Component
{
    protected override void OnStart() => TutorialStatusData.Instance.IsTutorialRunning.Subscribe(isRunning => Object.Active = !isRunning).AddTo(this);
}

public sealed class ScreenCloserWherTutoStartsIfNeeded : Component
{
    [Authored] UIScreenStack _stack = null!;

    protected override void OnStart() =>
        TutorialManager.Instance?.CurrentTutorial.Subscribe(tutorial =>
        {
            if (tutorial is not null) CloseScreensFor(tutorial);
        }).AddTo(this);

    void CloseScreensFor(TutorialData tutorial)
    {
        if (tutorial.ScreenStackShouldBeClosed) _stack.CloseAll();
        else foreach (var screen in tutorial.ScreensToBeClosed) screen.Close();
    }
}

/// <summary>Empties a search field for the tutorial that explains searching.</summary>
[Requires(typeof(InputField))]
public sealed class BookInputFieldTutorialReseter : Component
{
    [Authored] TutorialData _bookTutorial = null!;

    protected override void OnEnabled()
    {
        if (TutorialManager.Instance is { } manager && manager.CurrentTutorial.Value == _bookTutorial) Get<InputField>()!.Value = "";
    }
}
