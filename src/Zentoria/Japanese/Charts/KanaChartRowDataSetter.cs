using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Charts;

/// <summary>Hands a row of the chart to its cells.</summary>
public sealed class KanaChartRowDataSetter : Component
{
    [Authored] KanaDataContainer[] _kanaDataContainers = [];
    [Authored] ReactiveBoolDataContainer[] _isKnownDataContainers = [];

    /// <summary>Without a list of what the player knows, every kana counts as known.</summary>
    public void SetData(string[] kanaArray, IReadOnlySet<string>? knownKana)
    {
        for (var i = 0; i < _kanaDataContainers.Length; i++)
        {
            _kanaDataContainers[i].SetValue(new Kana(kanaArray[i]));
            _isKnownDataContainers[i].SetValue(knownKana?.Contains(kanaArray[i]) ?? true, forceNotify: true);
        }
    }
}
