using Xunit;
using Zentoria.Engine.Scenes;
using Zentoria.Tests.Toolkit;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Tests.Story;

/// <summary>Scenes that change with what the player finds, each written as content.</summary>
public sealed class ProgressBlockTests : IDisposable
{
    const string secret = "secret='story/tin' secretSavedData='story/secrets'";
    const string unlockSecret = $"<SecretUnlocker {secret} />";
    const string loot = "<ItemsLooter saveData='story/bag'><items><ItemAndCount item='story/apple' count='2' /></items></ItemsLooter>";
    const string lose = "<ItemRemover item='story/apple' saveData='story/bag' />";
    const string switches = "<ObjectSwitcher before='#A' after='#B' />";

    const string present = "npc='story/granny' item='story/apple'";
    const string give =
        $"<NPCItemGiftSender {present} savedData='story/gifts' /><Object name='Granny'><NPCItemGiftReceiver {present} saveData='story/gifts' /></Object>";

    readonly AuthoredGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>A stands there before something is done and B afterwards; on the next visit only what is remembered has B.</summary>
    [Theory]
    [InlineData(unlockSecret,
        "<Secrets.ObjectSwitcherAccordingToSecretUnlock secret='story/tin' savedData='story/secrets' notCompletedObject='#A' completedObject='#B' />", "B")]
    [InlineData(unlockSecret, $"<TriggerAfterSecretUnlocked {secret} />{switches}", "A")]
    [InlineData(unlockSecret, $"<TriggerAfterSecretUnlocked {secret} triggerOnStartIfCompleted='true' />{switches}", "B")]
    [InlineData(unlockSecret, $"<TriggerAfterAnySecretUnlocked secretSavedData='story/secrets' />{switches}", "A")]
    [InlineData("<ConjugationFormUnlocker saveData='story/forms' conjugationFormData='story/te' />",
        "<Conjugations.ObjectSwitcherAccordingToSecretUnlock form='story/te' savedData='story/forms' notCompletedObject='#A' completedObject='#B' />", "B")]
    [InlineData(loot, $"<TriggerAfterAnyItemReceived saveData='story/bag' />{switches}", "A")]
    [InlineData(loot + lose, $"<TriggerAfterItemRemoved item='story/apple' saveData='story/bag' />{switches}", "A")]
    [InlineData(give, $"<TriggerOnNPCItemGiftSuccess {present} saveData='story/gifts' />{switches}", "A")]
    [InlineData(give, $"<TriggerOnNPCItemGiftSuccess {present} saveData='story/gifts' triggerOnStartIfGiven='true' />{switches}", "B")]
    [InlineData(give,
        $"<TriggerOnNPCItemGiftsSuccess saveData='story/gifts'><gifts><NPCGiftTriggerData {present} /></gifts></TriggerOnNPCItemGiftsSuccess>{switches}", "A")]
    [InlineData(give, $"<ObjectSwitcherAccordingToItemOwnedByNPC {present} savedData='story/gifts' notOwnedObject='#A' ownedObject='#B' />", "B")]
    public void WhatWasDoneIsSeen(string deed, string follower, string onReturn)
    {
        game.WriteAssets("story", """
            <SecretData name="tin" key="tin" /><SecretsSavedDataHolder name="secrets" saveFileName="secrets" />
            <UnlockableConjugationForm name="te" key="te" /><ConjugationSaveDataHolder name="forms" saveFileName="forms" />
            <ItemData name="apple" key="apple" stackLimit="9" /><InventorySaveDataHolder name="bag" saveFileName="bag" />
            <NPCData name="granny" key="granny" /><NPCGiftSaveData name="gifts" saveFileName="gifts" giverInventory="story/bag" />
            """);
        var room = Enter();
        var doer = game.Add("doer", deed);
        Assert.Equal("A", Shown(room));
        foreach (var action in doer.GetAll<ITriggerable>()) action.Trigger(null);
        game.Frames(2);
        Assert.Equal("B", Shown(room));
        Assert.Equal(onReturn, Shown(Enter()));

        SceneObject Enter()
        {
            var entered = game.Add("room", $"""<Object name="Follower">{follower}</Object><Object name="A" /><Object name="B" active="false" />""");
            game.Frames(2);
            return entered;
        }
    }

    static string Shown(SceneObject room) => string.Concat(room.Children.Skip(1).Where(static x => x.Active).Select(static x => x.Name));
}
