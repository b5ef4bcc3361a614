namespace Zentoria.Minigames.Dartfold;

/// <summary>Logs the darts in the air: whether each is aimed at, and whether it is there at all.</summary>
public sealed class KunaiDebugStatus : Component
{
    [Authored] KunaiCollectionReactiveDataHolder _currentKunai = null!;

    protected override void OnStart() => _currentKunai.Value.CountValue.Quiet(1)
        .Subscribe(_ => Log.Info("[Debug] Kunai: " + string.Join(',', _currentKunai.Value.Select(Describe)))).AddTo(this);

    static string Describe(KunaiHandler kunai) => $"{kunai.KanaData.Value?.Value} ({Letter(kunai.IsTargeted)},{Letter(kunai.IsActiveAndEnabled)})";

    static char Letter(bool flag) => flag ? 'T' : 'F';
}
