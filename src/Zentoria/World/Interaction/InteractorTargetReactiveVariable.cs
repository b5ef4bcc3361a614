namespace Zentoria.World.Interaction;

/// <summary>What the player would interact with now, for views far from the player.</summary>
public sealed class InteractorTargetReactiveVariable : DataAsset
{
    readonly ObservableValue<IInteractable?> currentTarget = new();

    public Interactor? Interactor { get; set; }

    public ReadOnlyValue<IInteractable?> CurrentTarget => currentTarget;

    public void SetTarget(Interactor interactor, IInteractable? target)
    {
        Interactor = interactor;
        currentTarget.SetValue(target);
    }
}

[Requires(typeof(Interactor))]
public sealed class CurrentTargetFromInteractorVariableSetter : Component
{
    [Authored] InteractorTargetReactiveVariable _currentTarget = null!;

    protected override void OnCreated()
    {
        var interactor = Get<Interactor>()!;
        interactor.Target.Subscribe(target => _currentTarget.SetTarget(interactor, target)).AddTo(this);
    }
}
