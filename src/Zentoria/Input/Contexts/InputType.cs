namespace Zentoria.Input.Contexts;

/// <summary>What the player's keys are for at present, such as walking; its name is its meaning.</summary>
public sealed class InputType : DataAsset;

public sealed class InputTypeArrayHolder : StaticDataHolder<InputType[]>;

public sealed class ReactiveInputTypeVariable : ReactiveVariable<InputType?>;
