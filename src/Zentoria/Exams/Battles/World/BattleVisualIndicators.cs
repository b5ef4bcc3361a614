using Zentoria.Engine.World.Components;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;
using Zentoria.World.Characters;

namespace Zentoria.Exams.Battles.World;

/// <summary>The star over somebody who waits for a battle.</summary>
public sealed class BattleVisualIndicator : Component
{
    [Authored] BattleStarIconData _iconData = null!;

    SpriteRenderer? renderer;

    public void Init() => (renderer ??= GetInChildren<SpriteRenderer>(includeInactive: true)!).Sprite = _iconData.GetStarSprite();
}

/// <summary>Marks whoever starts a battle until it is won.</summary>
public class BattleVisualIndicatorSpawner : Component, IMarkSpawner
{
    [Authored] Template _indicatorTemplate = null!;

    SceneObject? indicator;
    BattleData? battle;

    public bool IsMarking => indicator is not null;

    protected override void OnCreated()
    {
        battle = Get<BattleStarter>()?.GetBattleData();
        BattleEvents.Instance.LastBattle.Where(x => x is { HasWon: true } && x.Battle == battle).Subscribe(_ => DestroyIndicator()).AddTo(this);
    }

    protected override void OnStart() => TryToShowIndicator();

    public void TryToShowIndicator()
    {
        if (CanDisplayIndicator()) SpawnIndicatorIfNeeded();
    }

    public virtual bool CanDisplayIndicator() => true;

    public void SpawnIndicatorIfNeeded()
    {
        if (indicator is not null) return;
        indicator = SceneObject.Instantiate(_indicatorTemplate, Object);
        indicator.GetInChildren<BattleVisualIndicator>(includeInactive: true)!.Init();
    }

    public void DestroyIndicator()
    {
        indicator?.Destroy();
        indicator = null;
    }
}

/// <summary>The same for people of a map: their talks say which battle they begin.</summary>
public sealed class TalkBattleIndicatorSpawner : BattleVisualIndicatorSpawner
{
    [Authored] TalkBook _talks = null!;
    [Authored] BattleSavedDataHolder _battleSavedData = null!;

    TalkPlace? place;

    protected override void OnStart()
    {
        place = _talks.PlaceOfScene(Object.Scene!.Path);
        StoryConditions.Instance.Changed.Quiet(1).Prepend(Unit.Default).Subscribe(_ => Refresh()).AddTo(this);
    }

    /// <summary>Some begin with a small scene.</summary>
    public override bool CanDisplayIndicator() => Get<IDialogueSelector>()?.GetDialogue() is { } node && place?.BlockOf(node) is { } talk
        && place.EndsBehind(talk).Any(x => x is ["battle", var key] && !_battleSavedData.HasWonBattle(key));

    void Refresh()
    {
        if (CanDisplayIndicator()) SpawnIndicatorIfNeeded();
        else DestroyIndicator();
    }
}
