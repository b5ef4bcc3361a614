using Zentoria.Toolkit.Pools;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Discoveries;

/// <summary>One kanji of those that the player knows.</summary>
public sealed class RandomKanjiSelector : Component, IStringSelector
{
    [Authored] WordsSavedDataHolder _wordSavedData = null!;

    public string SelectString() => _wordSavedData.KanjiUnlockedReactiveCollection.PickOneRandomElement().ToString();
}
