using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Toasts;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Inventory;

/// <summary>Lets whatever the player receives fly into the bag, and says what it is.</summary>
public sealed class InventoryItemLootFeedbackView : Component
{
    [Authored] GameSound _unlockSound = null!;
    [Authored] InventorySaveDataHolder _saveData = null!;
    [Authored] Image _itemImage = null!;
    [Authored] Ease _moveAnimationEase = Ease.InQuint;
    [Authored] float _moveAnimationDuration = 1.5f;
    [Authored] RectTransform _moveAnimationTarget = null!;
    [Authored] GameText _lootMessage = new();
    [Authored] GameColor _messageColor = null!;
    [Authored] MicroMessageBlueprint _messageBlueprint = null!;
    [Authored] float _messageDisplayDuration = 2.5f;

    RectTransform imageRect = null!;

    protected override void OnCreated()
    {
        imageRect = _itemImage.Rect;
        _itemImage.Object.Active = false;
    }

    protected override void OnEnabled() => _saveData.OnItemyAdded.Subscribe(x => Announce(x.ItemData)).AddToEnabled(this);

    void Announce(ItemData item)
    {
        LastingSoundPlayer.Instance?.PlaySound(_unlockSound);
        FlyIntoBag(item);
        MicroMessageManager.Instance!.Create(_messageBlueprint)
            .SetText(_lootMessage.GetText().Replace("#VALUE", item.Name)).SetTextColor(_messageColor.Color).SetImage(item.Sprite).Show(_messageDisplayDuration);
    }

    void FlyIntoBag(ItemData item)
    {
        var tweens = TweenRunner.Current;
        tweens.KillAll(this);
        _itemImage.Object.Active = true;
        imageRect.LocalPosition = Vector3.Zero;
        _itemImage.Sprite = item.Sprite;
        tweens.Sequence().WithTarget(this).WithEase(_moveAnimationEase)
            .Append(tweens.To(imageRect, static x => x.Position, static (x, place) => x.Position = place, new Vector3(_moveAnimationTarget.WorldCenter, 0),
                _moveAnimationDuration))
            .AppendCallback(() => _itemImage.Object.Active = false);
    }
}
