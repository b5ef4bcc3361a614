namespace Zentoria.Interface.Navigation;

enum ChoiceReason
{
    /// <summary>It was chosen and went away, such as a block that the player put into a sentence.</summary>
    Gone,
    /// <summary>The game chose it, and the player may not have seen it yet.</summary>
    Offer,
    /// <summary>The player went there.</summary>
    Move,
    /// <summary>The player went there because there was nothing better, such as the way out of a screen that was still opening.</summary>
    Stopgap,
}

/// <summary>An element that is chosen, or will be once it is there: why, and since when.</summary>
readonly record struct Choice(IUINavigationTarget? Element, ChoiceReason Reason, double Since);
