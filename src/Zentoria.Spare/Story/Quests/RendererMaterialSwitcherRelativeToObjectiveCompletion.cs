/*
 * Gives the sprite beside it the material of a completed objective, or the default one while none
 * applies. The base class drives it through Entries, IsCompleted, Completions and Apply.
 */
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.World.Components;

namespace Zentoria.Story.Quests;

[Requires(typeof(SpriteRenderer))]
public sealed class RendererMaterialSwitcherRelativeToObjectiveCompletion : FirstCompletedEntryFollower<ObjectiveAndMaterial>
{
    [Authored] Material? _defaultMaterial = null;
    [Authored] ObjectiveAndMaterial[] _objectives = [];
    [Authored] QuestSaveDataHolder _savedData = null!;

    SpriteRenderer renderer = null!;

    protected override ObjectiveAndMaterial[] Entries => _objectives;

    /// <summary>
    /// Turns each completed objective into the first entry that names it; objectives outside the
    /// list give null and are dropped.
    /// </summary>
    protected override Observable<ObjectiveAndMaterial> Completions =>
        _savedData.OnObjectiveCompleted.Select(x => Array.Find(_objectives, y => y.Objective == x.Objective)).Where(static x => x is not null)!;

    protected override void OnCreated()
    {
        // Must come before the base call, so that renderer is set if the base calls Apply from
        // there.
        renderer = Get<SpriteRenderer>()!;
        base.OnCreated();
    }

    protected override bool IsCompleted(ObjectiveAndMaterial entry) => _savedData.IsObjectiveCompleted(entry.Objective);

    protected override void Apply(ObjectiveAndMaterial? entry) => renderer.Material = entry is null ? _defaultMaterial : entry.Material;
}
