namespace Zentoria.Story.Dialogues;

public sealed class ObjectSpawnerAfterDialogue : Component
{
    [Authored] ReactiveDialogueNodeDataHolder _lastDialogue = null!;
    [Authored] DialogueNodeData _trigger = null!;
    [Authored] SceneObject _sceneObject = null!;
    [Authored] bool _shouldBeActive = true;

    protected override void OnCreated() =>
        _lastDialogue.Property.Where(x => ReferenceEquals(x, _trigger)).Subscribe(_ => _sceneObject.Active = _shouldBeActive).AddTo(this);
}
