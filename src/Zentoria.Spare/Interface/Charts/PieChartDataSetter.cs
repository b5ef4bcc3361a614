using Zentoria.Engine.Canvas.Looks;

namespace Zentoria.Interface.Charts;

/// <summary>Slices that never change.</summary>
[Requires(typeof(PieChartDataContainer))]
public sealed class PieChartDataSetter : Component
{
    [Authored] double[] _data = [];
    [Authored] Material[] _materials = [];

    protected override void OnStart() => Get<PieChartDataContainer>()!.SetData(_data, _materials);
}
