namespace Zentoria.Interface.Navigation;

/// <summary>
/// Moves up and down in it lead from row to row, however far to the side the next control lies, and out of it only to what lies straight
/// above or below. No move leads from it into a list that it lies open over.
/// </summary>
public sealed class NavigationRows : Component;
