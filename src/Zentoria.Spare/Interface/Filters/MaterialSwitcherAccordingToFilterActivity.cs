using Zentoria.Engine.Canvas.Looks;
using Zentoria.Interface.Widgets;

namespace Zentoria.Interface.Filters;

public sealed class MaterialSwitcherAccordingToFilterActivity : BasicImage
{
    [Authored] Material? _activeMaterial = null;

    protected override void OnStart()
    {
        var _defaultMaterial = GetMaterial();
        GetInParents<IActiveFilter>()!.HasAnyFilterActive.Subscribe(x => SetMaterial(x ? _activeMaterial : _defaultMaterial)).AddTo(this);
    }
}
