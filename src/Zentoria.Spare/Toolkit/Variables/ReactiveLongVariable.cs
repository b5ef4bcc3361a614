namespace Zentoria.Toolkit.Variables;

public sealed class ReactiveLongVariable : ReactiveVariable<long>;
