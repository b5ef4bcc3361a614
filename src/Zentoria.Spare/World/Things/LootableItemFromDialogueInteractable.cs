/*
 * Interacting starts the selected dialogue and listens for one node in it; reaching that node
 * loots the item and may hide the root object. The listening ends with the dialogue, so the same
 * node reached elsewhere later gives nothing.
 */
using Zentoria.Engine.World.Components;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Inventory;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;

namespace Zentoria.World.Things;

/// <summary>Something to take along, once the talk about it has come to a certain point.</summary>
[Requires(typeof(ItemLooter)), Requires(typeof(IDialogueSelector))]
public sealed class LootableItemFromDialogueInteractable : WorldInteractable
{
    [Authored] DialogueNodeData _lootItemDialogueNodeTrigger = null!;
    [Authored] ReactiveDialogueNodeDataHolder _lastDialogueNode = null!;
    [Authored] SceneObject _root = null!;
    [Authored] bool _hideAfterLoot = true;
    [Authored] Optional<GameText> _overrideName = default;

    /// <summary>
    /// Holds one subscription at a time: setting a new one disposes the last, so repeated
    /// interactions can't loot twice for one node.
    /// </summary>
    readonly SerialDisposable disposable = new();
    ItemLooter looter = null!;
    SpriteRenderer? renderer;

    public ItemData Item => looter.Item;

    public override Sprite? Image => renderer?.Sprite;

    protected override void OnCreated()
    {
        disposable.AddTo(this);
        looter = Get<ItemLooter>()!;
        renderer = GetInParents<SpriteRenderer>();
    }

    protected override Observable<Unit> Interact()
    {
        var dialogue = Get<IDialogueSelector>()!.GetDialogue();
        // Set up before the dialogue starts, so that its first node isn't missed.
        disposable.Disposable = _lastDialogueNode.Property.Changes.Where(x => x == _lootItemDialogueNodeTrigger).Take(1).Subscribe(_ => Loot());
        NPCDialogueManager.Instance?.ResetNPCData();
        return DialogueManager.Instance!.StartInteractiveDialogueObservable(dialogue, Image,
            _overrideName.TryGet(out var name) ? name : Item.Name, isExitable: true)
            .Do(onCompleted: _ => disposable.Disposable = null);
    }

    void Loot()
    {
        looter.Loot();
        // Comes after looting, as the root may contain this object.
        if (_hideAfterLoot) _root.Active = false;
    }
}
