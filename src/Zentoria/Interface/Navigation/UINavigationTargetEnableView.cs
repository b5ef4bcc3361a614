namespace Zentoria.Interface.Navigation;

/// <summary>Only elements whose model says so can be chosen.</summary>
[Requires(typeof(BaseUINavigationTarget))]
public sealed class UINavigationTargetEnableView : Component
{
    BaseUINavigationTarget target = null!;

    protected override void OnStart()
    {
        target = Get<BaseUINavigationTarget>()!;
        this.ListenClosestModel<IUINavigationTargetEnable>().Subscribe(x => target.Enabled = x is { UINavigationTargetEnable: true }).AddTo(this);
    }
}
