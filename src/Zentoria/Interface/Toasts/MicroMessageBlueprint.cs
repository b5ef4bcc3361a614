namespace Zentoria.Interface.Toasts;

/// <summary>A kind of toast, by its look: a <see cref="MicroMessageModelDataContainer"/> stands on the template's root.</summary>
public sealed class MicroMessageBlueprint : DataAsset
{
    [Authored] Template _template = null!;

    public Template GetTemplate() => _template;
}

/// <summary>Holds what the toast says.</summary>
public sealed class MicroMessageModelDataContainer : ReactivePropertyDataContainer<MicroMessageModel?>;
