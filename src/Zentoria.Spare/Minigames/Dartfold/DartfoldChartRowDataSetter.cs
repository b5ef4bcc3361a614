using Zentoria.Japanese.Model;

namespace Zentoria.Minigames.Dartfold;

public sealed class DartfoldChartRowDataSetter : Component
{
    [Authored] KanaDataContainer[] _kanaDataContainers = [];

    public void SetData(string[] kana)
    {
        foreach (var (cell, text) in _kanaDataContainers.Zip(kana)) cell.SetValue(new Kana(text));
    }
}
