using Zentoria.Interface.Screens;
using Zentoria.Save.Manager;
using Zentoria.Story.Sequences;
using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Inventory;

/// <summary>Opens the popup that tells about an item, as soon as nobody speaks and nothing else is open.</summary>
public sealed class ItemContentScreenDisplayer : TriggerableAction
{
    [Authored] ItemData _itemData = null!;
    [Authored] UIScreen _popupInfoScreen = null!;
    [Authored] UIScreenStack _stack = null!;
    [Authored] float _delaySec = 0;
    [Authored] ItemDataReactiveVariable _itemVariable = null!;

    bool IsPlayerBusy => !_stack.IsEmpty || ActionSequenceEvents.Instance.IsActionSequenceRelatedToPlayerRunning;

    public override void Trigger(SceneObject? source) => Observable.Timer(TimeSpan.FromSeconds(_delaySec))
        .Then(_ => Observable.EveryValueChanged(this, static x => x.IsPlayerBusy).Where(static isBusy => !isBusy).Take(1).AsUnitObservable())
        .TakeUntil(SaveManager.Instance!.OnSlotClosed)
        .Subscribe(_ => Open()).AddTo(this);

    void Open()
    {
        _itemVariable.SetValue(_itemData);
        _popupInfoScreen.OpenWithReplace();
    }
}

public sealed class LootItemCommand : ConsoleCommand
{
    const string all = "all";
    const int manyOfEach = 10;

    [Authored] ItemCatalog _gameItems = null!;
    [Authored] InventorySaveDataHolder _saveData = null!;

    public override string Help =>
        "Loot a given item.\n" +
        $"Ex: {CommandWord} itemKey.\n" +
        "Loot n versions of a given item.\n" +
        $"Ex: {CommandWord} itemKey n.\n" +
        $"Using {CommandWord} all unlock all the items of the game.\n" +
        $"To check the list of items do: {CommandWord} -list\n";

    public override int Process(string[] args)
    {
        if (args is not [var key, ..]) return ConsoleResult.MissingArgument;
        if (key == ListArg) return ShowList("List of items:", _gameItems.Value.Select(static x => x.Key));
        var count = 0;
        if (args is [_, var number, ..] && (!int.TryParse(number, out count) || count < 0)) return ConsoleResult.BadArgument;
        if (key == all)
        {
            foreach (var each in _gameItems.Value) _saveData.AddItem(each, count == 0 ? manyOfEach : count, dontSave: false);
            return ConsoleResult.Done;
        }
        if (_gameItems.Get(key) is not { } item) return ConsoleResult.BadArgument;
        _saveData.AddItem(item, count == 0 ? 1 : count, dontSave: false);
        return ConsoleResult.Done;
    }
}
