using Zentoria.Engine.Input.Actions;
using Zentoria.Save.Holders;
using Zentoria.Toolkit.Options;

namespace Zentoria.Input.Bindings;

/// <summary>
/// Keeps the player's own bindings, one option for each set of actions. It has no file: options come back with the slot, and
/// this holder takes the bindings from them.
/// </summary>
public sealed class ControlBindingSaveDataHolder : BasicSaveData
{
    const string bindingSuffixKey = "_binding";

    readonly Subject<InputAction> onActionSaved = new();
    readonly Subject<Unit> onAllActionChanged = new();
    readonly Dictionary<string, StringOption> options = [];
    /// <summary>As they were saved last.</summary>
    readonly Dictionary<InputAction, InputBinding[]> known = [];

    [Authored] InputActionsArrayDataHolder _inputActionList = null!;
    [Authored] InputActionDataList _allActions = null!;

    /// <summary>The bindings of one action were changed or reset.</summary>
    public Observable<InputAction> OnActionSaved => onActionSaved;

    /// <summary>All bindings were loaded or reset.</summary>
    public Observable<Unit> OnAllActionChanged => onAllActionChanged;

    public override int LoadPriority => 0;

    public void Save(InputAction action)
    {
        if (_inputActionList.GetActionsDataFromAction(action) is not { } data)
        {
            Log.Error($"The bindings of '{action.Path}' are not kept: no entry of '{_inputActionList.Name}' holds the action. Add one for its actions asset.");
            return;
        }
        NoteChoices(action);
        SaveBinding(data.Actions, data.Key);
        onActionSaved.OnNext(action);
    }

    public void ResetToDefault(InputAction action)
    {
        action.RemoveOverrides();
        Save(action);
    }

    public void ResetAllToDefault()
    {
        foreach (var data in _inputActionList.Value)
        {
            GetOption(data.Key).ResetToDefault();
            data.Actions.RemoveOverrides();
            foreach (var action in data.Actions.Actions) NoteChoices(action);
        }
        onAllActionChanged.OnNext(Unit.Default);
    }

    public void SaveBinding(InputActionsAsset actions, string key) => GetOption(key).SetValue(actions.SaveOverrides());

    /// <summary>Without any stored, the game's own bindings hold again: another slot may have changed them.</summary>
    public void LoadBinding(InputActionsAsset actions, string key)
    {
        actions.RemoveOverrides();
        try
        {
            actions.LoadOverrides(GetOption(key).Value);
        }
        catch (FormatException error)
        {
            Log.Error(error.Message);
        }
        foreach (var action in actions.Actions) known[action] = [.. action.Bindings];
    }

    public StringOption GetOption(string key)
    {
        if (!options.TryGetValue(key, out var option)) options[key] = option = new StringOption(key + bindingSuffixKey, "") { HasOwnKeeper = true };
        return option;
    }

    public override string ReadSaveFileContent(string slot) => "";

    public override bool SaveFileExists(string slot) => true;

    public override bool CanDisplaySavefeedback() => false;

    /// <summary>On the title there is no slot yet: the keys are as they were last, and binding one there must not lose the others.</summary>
    protected override void OnLoaded() => LoadDefaultData();

    protected override void ClearContent() { }

    protected override void SaveProcess(string slot) { }

    protected override void LoadProcess(string slot)
    {
        foreach (var data in _inputActionList.Value) LoadBinding(data.Actions, data.Key);
        onAllActionChanged.OnNext(Unit.Default);
    }

    protected override void LoadDefaultData() => LoadProcess("");

    protected override void BackupSaveWithError(string slot) { }

    /// <summary>A key that another action has in this journey is left to it.</summary>
    protected override void ChooseAgain()
    {
        var own = new Dictionary<InputAction, InputBinding[]>(known);
        base.ChooseAgain();
        while (FindShared(own) is var (action, binding)) Bind(action, binding, own[action][binding].OverridePath);
    }

    /// <summary>The next journey has keys of its own: of those bound on the title it gets only the ones that were changed there.</summary>
    void NoteChoices(InputAction action)
    {
        for (var i = 0; i < action.Bindings.Count; i++)
        {
            var path = action.Bindings[i].OverridePath;
            if (path != known[action][i].OverridePath) ChooseForNextSlot($"{action.Path}/{i}", path);
        }
        known[action] = [.. action.Bindings];
    }

    protected override void Choose(string what, string? value)
    {
        foreach (var (action, bindings) in known.ToArray())
        for (var i = 0; i < bindings.Length; i++)
            if (what == $"{action.Path}/{i}") Bind(action, i, value);
    }

    void Bind(InputAction action, int binding, string? path)
    {
        if (path is null) action.RemoveOverride(binding);
        else action.OverridePath(binding, path);
        Save(action);
    }

    /// <summary>One that was changed and now has the control of a related one.</summary>
    (InputAction, int)? FindShared(Dictionary<InputAction, InputBinding[]> before)
    {
        foreach (var (action, bindings) in before)
        for (var i = 0; i < bindings.Length; i++)
            if (action.Bindings[i].OverridePath != bindings[i].OverridePath && IsShared(action, action.Bindings[i])) return (action, i);
        return null;
    }

    bool IsShared(InputAction action, InputBinding binding) => _allActions.FindRelated(action).Append(action).SelectMany(static x => x.Bindings)
        .Any(x => x != binding && (x.OverridePath ?? binding.OverridePath) != null
            && x.EffectivePath.Equals(binding.EffectivePath, StringComparison.OrdinalIgnoreCase));
}
