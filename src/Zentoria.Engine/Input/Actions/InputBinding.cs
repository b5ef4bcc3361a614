namespace Zentoria.Engine.Input.Actions;

/// <summary>What an action listens to: a control, or a part of a composite that follows it in the list.</summary>
/// <param name="Path">The control, see <see cref="ControlPath"/>; content may write <c>Keyboard/w</c> for <c>&lt;Keyboard&gt;/w</c>.
/// The name of another action of the map stands for whatever that one is bound to.</param>
/// <param name="Groups">Names of the control schemes it belongs to, with ';' between them; empty belongs to all.</param>
/// <param name="Name">Of a composite, its own; of a part, its role: up, down, left, right, negative, positive.</param>
/// <param name="Interactions">Empty acts at the press, "release" at the release.</param>
/// <param name="Processors">Changes to the value, see <see cref="ValueProcessors"/>.</param>
/// <param name="Id">Finds the binding again when overrides are loaded; without one its place in the action does.</param>
public record InputBinding(string Path, string Groups = "", string Name = "", string Interactions = "", string Processors = "", string Id = "")
{
    public string Path { get; init; } = ControlPath.Complete(Path);

    public bool IsComposite { get; init; }
    public bool IsPartOfComposite { get; init; }

    public string? OverridePath { get; init; }
    public string? OverrideInteractions { get; init; }
    public string? OverrideProcessors { get; init; }

    public string EffectivePath => OverridePath ?? Path;
    public string EffectiveInteractions => OverrideInteractions ?? Interactions;
    public string EffectiveProcessors => OverrideProcessors ?? Processors;

    public bool HasOverrides => OverridePath != null || OverrideInteractions != null || OverrideProcessors != null;

    public bool BelongsTo(string group) => Groups.Split(';').Contains(group);

    public InputBinding WithoutOverrides() => this with { OverridePath = null, OverrideInteractions = null, OverrideProcessors = null };

    internal virtual IEnumerable<InputBinding> Flatten() => [this];
}

/// <summary>Four buttons that together give a direction. In the action's list it becomes a composite and its four parts.</summary>
public sealed record DirectionBinding(string Up, string Down, string Left, string Right, string Groups = "", string Name = "direction", string Id = "")
    : InputBinding("direction", Groups, Name, Id: Id)
{
    internal override IEnumerable<InputBinding> Flatten() =>
    [
        new InputBinding(Path, Name: Name, Id: Id) { IsComposite = true },
        Part("up", Up), Part("down", Down), Part("left", Left), Part("right", Right),
    ];

    InputBinding Part(string role, string path) =>
        new(path, Groups, role, Id: Id == "" ? "" : $"{Id}-{role}") { IsPartOfComposite = true };
}
