namespace Zentoria.Interface.Popups;

/// <summary>Holds what the popup shows.</summary>
public sealed class PopupModelContainer : ReactivePropertyDataContainer<PopupModel?>
{
    /// <summary>How often the popup was shown, also with what it showed before.</summary>
    internal int TimesShown { get; set; }
}
