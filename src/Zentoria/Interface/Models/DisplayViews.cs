using Zentoria.Engine.Canvas.Controls;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Models;

/// <summary>Shows its object while the model wants it. It goes on listening while the object is hidden.</summary>
public abstract class BaseReactiveDisplayerView<T> : Component where T : class
{
    protected abstract bool ShouldDisplay(T model);

    public void Display(bool show) => Object.Active = show;

    protected override void OnStart() => this.ListenToModelChanges<T>(model => Display(model is not null && ShouldDisplay(model)));
}

/// <summary>Shows one of two objects.</summary>
public abstract class BaseReactiveSwitcherView<T> : Component where T : class
{
    [Authored] SceneObject? _displayAtTrueObject = null;
    [Authored] SceneObject? _displayAtFalseObject = null;

    protected abstract bool ShouldDisplay(T model);

    public void Display(bool show)
    {
        _displayAtTrueObject?.Active = show;
        _displayAtFalseObject?.Active = !show;
    }

    protected override void OnStart() => this.ListenToModelChanges<T>(model => Display(model is not null && ShouldDisplay(model)));
}

[Requires(typeof(Selectable))]
public abstract class BaseInteractableSwitcher<T> : Component where T : class
{
    protected abstract bool ShouldBeInteractable(T model);

    public void SetInteractable(bool interactable) => Get<Selectable>()!.Interactable = interactable;

    protected override void OnStart() => this.ListenToModelChanges<T>(model => SetInteractable(model is not null && ShouldBeInteractable(model)));
}

/// <summary>Shows its object for models of one kind only.</summary>
public abstract class BaseInterfaceRelatedDisplayerView<T> : Component where T : class
{
    public void Display(bool show) => Object.Active = show;

    protected override void OnStart() => this.ListenToModelChanges<T>(model => Display(model is not null));
}

public sealed class DisplayView : BaseInterfaceRelatedDisplayerView<object>;

public sealed class DisplayBackgroundView : BaseReactiveDisplayerView<IDisplayBackground>
{
    protected override bool ShouldDisplay(IDisplayBackground model) => model.DisplayBackground;
}

public sealed class DisplayDeleteButtonView : BaseReactiveDisplayerView<IDisplayDeleteButton>
{
    protected override bool ShouldDisplay(IDisplayDeleteButton model) => model.DisplayDeleteButton;
}

public sealed class DisplayIndicatorView : BaseReactiveDisplayerView<IDisplayIndicator>
{
    protected override bool ShouldDisplay(IDisplayIndicator model) => model.DisplayIndicator;
}

/// <summary>Shows its object for models that have a text.</summary>
public sealed class TextDisplayerView : BaseReactiveDisplayerView<IText>
{
    protected override bool ShouldDisplay(IText model) => !string.IsNullOrEmpty(model.Text);
}

public sealed class DisplaySecondaryIndicatorView : BaseReactiveDisplayerView<IDisplaySecondaryIndicator>
{
    protected override bool ShouldDisplay(IDisplaySecondaryIndicator model) => model.DisplaySecondaryIndicator;
}

public sealed class AudioDisplayer : BaseReactiveDisplayerView<IPlayableAudio>
{
    protected override bool ShouldDisplay(IPlayableAudio model) => model.HasAudio();
}

public sealed class LockRelatedSwitcherView : BaseReactiveSwitcherView<IDisplayLock>
{
    protected override bool ShouldDisplay(IDisplayLock model) => model.DisplayLock;
}

public sealed class IsInteractableView : BaseInteractableSwitcher<IIsInteractable>
{
    protected override bool ShouldBeInteractable(IIsInteractable model) => model.IsInteractable;
}
