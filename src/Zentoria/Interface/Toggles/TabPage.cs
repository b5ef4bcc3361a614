using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Widgets;

namespace Zentoria.Interface.Toggles;

/// <summary>A page that is seen while its tab is chosen.</summary>
public sealed class TabPage : WidgetWithContent
{
    [Authored] Toggle _tab = null!;

    protected override void OnStart() => _tab.Changed.Prepend(_tab.IsOn).Subscribe(Show).AddTo(this);
}

/// <summary>The tab beside it is chosen whenever its screen opens, whichever was left open.</summary>
[Requires(typeof(Toggle))]
public sealed class FirstTab : Component
{
    protected override void OnStart() => GetInParents<UIScreenDisplayer>()!.Screen.IsInStack.Where(static x => x)
        .Subscribe(_ => Get<Toggle>()!.IsOn = true).AddTo(this);
}
