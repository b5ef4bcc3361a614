using Zentoria.Game.Places;
using Zentoria.Interface.Widgets;
using Zentoria.Story.Quests;

namespace Zentoria.Game.Map;

/// <summary>Marks the place where the next thing is to be done, also one that the player has yet to find.</summary>
public sealed class ObjectiveOnMapDisplayer : WidgetWithContent
{
    [Authored] QuestSaveDataHolder _questSaveData = null!;
    [Authored] QuestBook _book = null!;

    protected override void OnEnabled() =>
        Get<LocationDataContainer>()!.Property.CombineLatest(_questSaveData.CurrentObjective, static (place, objective) => (place, objective))
        .Subscribe(x => Show(x.objective is not null && x.place is not null && _book.PlaceOf(x.objective) == x.place.Key)).AddToEnabled(this);
}
