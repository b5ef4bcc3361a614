namespace Zentoria.Interface.Buttons;

/// <summary>Something a form does on request, such as sending itself.</summary>
public interface IProcessor
{
    Observable<Unit> SuccessEvent { get; }

    ReadOnlyValue<bool> IsProcessAvailable { get; }

    void Process();
}

/// <summary>Starts the process of the form around it.</summary>
public sealed class ProcessButton : BasicButton
{
    IProcessor data = null!;

    protected override void OnCreated() => data = GetInParents<IProcessor>()!;

    protected override void OnEnabled() => data.IsProcessAvailable.Subscribe(x => Enable(x)).AddToEnabled(this);

    protected override void ClickAction() => data.Process();
}
