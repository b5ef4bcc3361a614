using Zentoria.Toolkit.Options;

namespace Zentoria.Japanese.Charts;

/// <summary>Hides romaji from players who want to do without.</summary>
public sealed class KanaRomajiDisplayer : Component
{
    protected override void OnStart() =>
        GameOptions.Instance.HideRomajiIndicationsForKana.Property.Subscribe(x => Object.Active = !x).AddTo(this);
}
