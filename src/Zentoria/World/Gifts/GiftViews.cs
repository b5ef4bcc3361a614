using Zentoria.Engine.Audio;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Toasts;
using Zentoria.Story.Inventory;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.World.Gifts;

/// <summary>Gives what is chosen in the bag to whom it was opened for.</summary>
public sealed class OfferGiftToNPCButton : BasicButton
{
    [Authored] NPCGiftSaveData _saveData = null!;
    [Authored] InventoryItemReactiveVariable _selectedItem = null!;
    [Authored] UIScreen _inventoryPanelScreen = null!;
    [Authored] NPCReactiveVariable _receiver = null!;

    protected override void ClickAction()
    {
        // The bag forgets both when it closes.
        var (item, npc) = (_selectedItem.Value?.ItemData, _receiver.Value);
        _inventoryPanelScreen.Close();
        if (item is not null && npc is not null) _saveData.GiveGift(new NPCItemGift(npc, item), 1);
    }
}

/// <summary>Lets one hear whether a present was welcome, and says so if it was.</summary>
public sealed class NPCGiftFeedbackView : Component
{
    [Authored] NPCGiftSaveData _savedData = null!;
    [Authored] GameSound _successSound = null!;
    [Authored] GameSound _bagSound = null!;
    [Authored] GameSound _failedSound = null!;
    [Authored] GameText _microMessageText = new();
    [Authored] float _messageDisplayDurationSec = 2;
    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] GameColor _messageColor = null!;

    AudioSource source = null!;

    protected override void OnCreated() => source = GetInParents<AudioSource>()!;

    protected override void OnEnabled() => _savedData.OnGiftDone.Subscribe(OnGiftDone).AddToEnabled(this);

    void OnGiftDone(NPCGiftDoneEventData done)
    {
        source.PlayGameSound(done.Accepted ? _successSound : _failedSound);
        if (!done.Accepted) return;
        MicroMessageManager.Instance!.Create(_microMessage)
            .SetText(_microMessageText.GetText().Replace("#GIFT", done.Gift.Item.Name).Replace("#NPC", done.Gift.NPC.DisplayName))
            .SetTextColor(_messageColor.Color).SetSound(_bagSound).SetImage(done.Gift.Item.Sprite).Show(_messageDisplayDurationSec);
    }
}
