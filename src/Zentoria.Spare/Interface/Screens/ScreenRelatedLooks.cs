using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Text;
using Zentoria.Interface.Navigation;

namespace Zentoria.Interface.Screens;

/// <summary>Another material while a screen is visible, such as on the tab that opened it.</summary>
[Requires(typeof(Graphic))]
public sealed class ScreenRelatedMaterialSwitcher : Component
{
    [Authored] UIScreen _screen = null!;
    [Authored] Material _visibleMaterial = null!;

    Material? defaultMaterial;
    Graphic graphic = null!;

    protected override void OnCreated()
    {
        graphic = Get<Graphic>()!;
        defaultMaterial = graphic.Material;
    }

    protected override void OnStart() => _screen.IsVisible.Subscribe(x => graphic.Material = x ? _visibleMaterial : defaultMaterial).AddTo(this);
}

[Requires(typeof(Text))]
public sealed class ScreenRelatedTextBolder : Component
{
    [Authored] UIScreen _screen = null!;

    protected override void OnStart()
    {
        var text = Get<Text>()!;
        _screen.IsVisible.Subscribe(x => text.FontStyle = x ? FontStyles.Bold : FontStyles.Normal).AddTo(this);
    }
}

/// <summary>What gamepad and keyboard choose first on a screen.</summary>
[Requires(typeof(IUINavigationTarget))]
public sealed class NavigationTargetSelectorAccordingToScreen : Component
{
    [Authored] UIScreen _screen = null!;

    protected override void OnEnabled()
    {
        var target = Get<IUINavigationTarget>()!;
        _screen.IsVisible.Where(static isVisible => isVisible)
            .Subscribe(_ => UINavigator.Instance?.Select(target, fromNavigation: false, force: true)).AddToEnabled(this);
    }
}
