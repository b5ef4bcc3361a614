using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Widgets;

namespace Zentoria.Interface.Toggles;

/// <summary>A page that is seen while its tab is chosen.</summary>
public sealed class TabPage : WidgetWithContent
{
    [Authored] Toggle _tab = null!;

    protected override void OnStart() => _tab.Changed.Prepend(_tab.IsOn).Subscribe(Show).AddTo(this);
}
