using Zentoria.Engine.Input.Actions;

namespace Zentoria.Interface.Navigation;

/// <summary>Whatever reads on in a talk also takes the answer, coin, piece or card that is chosen below.</summary>
public sealed class ConfirmByReadingKey : Component
{
    [Authored] InputActionReference _action = null!;

    protected override void OnStart() => _action.Action?.Enable();

    protected override void OnEnabled() =>
        _action.Action?.Performed.Where(_ => IsMeant()).Subscribe(static x => UINavigator.Instance?.ConfirmBy(x)).AddToEnabled(this);

    bool IsMeant() => Object.Children.Any(static x => x.Active)
        && (UINavigator.Instance?.ElementInUse is not { } chosen || chosen.RectTransform.Object.GetInParents<ConfirmByReadingKey>() == this);
}
