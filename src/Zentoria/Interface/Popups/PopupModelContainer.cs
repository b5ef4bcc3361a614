using Zentoria.Interface.Screens;

namespace Zentoria.Interface.Popups;

/// <summary>Holds what the popup shows.</summary>
public sealed class PopupModelContainer : ReactivePropertyDataContainer<PopupModel?>
{
    /// <summary>How often the popup was shown, also with what it showed before.</summary>
    internal int TimesShown { get; set; }

    protected override void OnCreated() => Get<UIScreenDisplayer>()!.Screen.IsInStack.Where(static x => !x).Subscribe(_ => ForgetActions()).AddTo(this);

    /// <summary>The popup outlives the place that asked, and what its buttons do would keep all of it.</summary>
    void ForgetActions()
    {
        if (Value is { } model) SetValue(model with { ConfirmationAction = null, CancelAction = null, FooterAction = null });
    }
}
