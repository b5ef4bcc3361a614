namespace Zentoria.Interface.Navigation;

/// <summary>Moves up and down in it lead from row to row, however far to the side the next control lies.</summary>
public sealed class NavigationRows : Component;
