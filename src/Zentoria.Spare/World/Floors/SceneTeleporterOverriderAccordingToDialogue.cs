/*
 * Points a scene teleporter at the scene paired with the dialogue node that was last reached.
 * Nodes without a pair leave the previous override in place.
 */
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Dialogues;

namespace Zentoria.World.Floors;

/// <summary>An exit that leads to where the player said to go.</summary>
public sealed class SceneTeleporterOverriderAccordingToDialogue : Component
{
    [Authored] SceneTeleporter _sceneTeleporter = null!;
    [Authored] DialogueAndScene[] _dialogues = [];
    [Authored] ReactiveDialogueNodeDataHolder _lastDialogueNode = null!;

    protected override void OnCreated()
    {
        // With no pairs there is nothing to follow, so the component removes itself.
        if (_dialogues.Length == 0) Destroy();
    }

    /// <summary>
    /// Bound to being enabled, so nodes reached while disabled are not handled.
    /// </summary>
    protected override void OnEnabled() => _lastDialogueNode.Property.Changes.Subscribe(Follow).AddToEnabled(this);

    void Follow(DialogueNodeData? said)
    {
        // An entry without a spawn point passes NoValue.
        if (Array.Find(_dialogues, x => x.Dialogue == said) is { } way)
            _sceneTeleporter.OverrideScene(way.Scene, way.SpawnPoint.TryGet(out var spawnPoint) ? spawnPoint.SpawnPointValue : SpawnPointVariable.NoValue);
    }

    public sealed class DialogueAndScene
    {
        [Authored] public SceneReferenceHolder Scene = null!;
        [Authored] public DialogueNodeData Dialogue = null!;
        [Authored] public Optional<SpawnPoint> SpawnPoint = default;
    }
}
