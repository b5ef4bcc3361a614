using System.Globalization;
using Zentoria.Story.Inventory;
using Zentoria.Story.Secrets;
using Zentoria.Story.Talks;
using Zentoria.World.Characters;
using Zentoria.World.Gifts;

namespace Zentoria.Game.TalkEffects;

/// <summary>Puts into the bag what talks give and takes out what they take, and tells them what the player has, gave away and found.</summary>
public sealed class StoryBelongings : Component
{
    [Authored] InventorySaveDataHolder _inventory = null!;
    [Authored] SecretsSavedDataHolder _secrets = null!;
    [Authored] NPCGiftSaveData _gifts = null!;
    [Authored] SecretDataList _tins = null!;
    [Authored] ItemData _notebook = null!;

    protected override void OnCreated()
    {
        var conditions = StoryConditions.Instance;
        conditions.AnswerFor("item", x => _inventory.HasItem(Item(x)));
        conditions.AnswerFor("secret", _secrets.IsSecretFound);
        conditions.AnswerFor("gave", IsGiven);
        conditions.AnswerFor("tins", x => _tins.Value.Count(_secrets.IsSecretFound) >= int.Parse(x, CultureInfo.InvariantCulture));

        var starts = StoryStarts.Instance;
        starts.StartWith("item", x => _inventory.AddItem(Item(x), 1, dontSave: false));
        starts.StartWith("take", x => _inventory.RemoveItem(Item(x), 1));
        starts.StartWith("secret", x => _secrets.UnlockSecret(Secret(x), save: true));
    }

    protected override void OnStart()
    {
        // The letter on a lid is written down, and for that one needs a notebook.
        _secrets.OnSecretDiscovered.Where(x => _tins.Get(x) is not null).Subscribe(_ => _inventory.AddItem(_notebook, 1, dontSave: false)).AddTo(this);
        Observable.Merge(_inventory.OnItemyAdded.AsUnitObservable(), _inventory.OnItemCompletelyRemoved.AsUnitObservable(),
                _secrets.OnSecretDiscovered.AsUnitObservable(), _gifts.OnGiftDone.AsUnitObservable())
            .EndOfFrame().Subscribe(static _ => StoryConditions.Instance.NotifyChange()).AddTo(this);
    }

    /// <param name="what">A person, then an item.</param>
    bool IsGiven(string what) =>
        what.Split(' ') is [var npc, var item] && _gifts.IsGiftGivenTo(ContentLibrary.Current.Get<NPCData>("people/" + npc), Item(item));

    static ItemData Item(string key) => ContentLibrary.Current.Get<ItemData>("items/" + key);

    static SecretData Secret(string key) => ContentLibrary.Current.Get<SecretData>("secrets/" + key);
}
