/*
 * Fills the skin containers with random people from a list at start, leaving some empty by chance.
 */
using Zentoria.Engine.Platform;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>Makes up a crowd in which nobody is seen twice.</summary>
public sealed class NPCSkinRandomSetterFromList : Component
{
    [Authored] NPCDataList _list = null!;
    [Authored] CharacterSkinDataContainer[] _dataContainers = [];
    [Authored] float _emptyProbability = 0.5f;

    protected override void OnStart() => FillWithRandomNPCs();

    public void FillWithRandomNPCs()
    {
        var people = _list.Value.PickNRandomElements(_dataContainers.Length);
        var random = App.Current.Services.Get<RandomSources>();
        // A container gets null when the people run out or the draw is below the probability: at
        // 0.5, a draw of 0.3 empties it.
        for (var i = 0; i < _dataContainers.Length; i++)
            _dataContainers[i].SetValue(i < people.Length && random.NextShare() >= _emptyProbability ? people[i].GetSkin() : null);
    }
}
