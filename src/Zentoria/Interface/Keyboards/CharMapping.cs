namespace Zentoria.Interface.Keyboards;

/// <summary>A character that is replaced as it is typed.</summary>
public sealed record CharMapping(char Origin, char New);
