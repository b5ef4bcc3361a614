using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input.Bindings;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.ControlHints;

namespace Zentoria.Interface.Bindings;

/// <summary>Binds one certain control to the action above it, or gives it up again.</summary>
[Requires(typeof(ReactiveBoolDataContainer))]
public sealed class ControlSimpleRebindToggle : BasicButton
{
    [Authored] string _bindingPath = "";
    [Authored] bool _displayBrackets = true;
    [Authored] Text _label = null!;
    [Authored] ControlBindingSaveDataHolder _saveData = null!;
    [Authored] InputTextLibrary _library = null!;

    InputActionData action = null!;
    BindingGroupData bindingGroup = null!;
    ReactiveBoolDataContainer boolData = null!;

    InputAction Action => action.Action!;

    protected override void OnCreated()
    {
        action = this.ClosestAction();
        bindingGroup = this.ClosestBindingGroup();
        boolData = Get<ReactiveBoolDataContainer>()!;
        RefreshLabel();
        RefreshToggleState();
    }

    protected override void OnEnabled()
    {
        RefreshToggleState();
        _saveData.OnActionSaved.Where(x => x == Action).Subscribe(_ => RefreshToggleState()).AddToEnabled(this);
    }

    protected override void ClickAction() => OnValueChanged(!boolData.Value);

    public void RefreshLabel() => _label.Value = _library.GetLocalizedInputText(_bindingPath, bindingGroup.BindingGroup, _displayBrackets);

    public void RefreshToggleState()
    {
        var isBound = Action.Bindings.Any(x => IsOfGroup(x) && x.EffectivePath == _bindingPath);
        Log.Info($"[Binding] Refresh toggle state {Object.Name}: {isBound}");
        boolData.SetValue(isBound);
    }

    public void OnValueChanged(bool isEnabled)
    {
        Log.Info($"[Binding] {Object.Name}: {isEnabled}");
        if (isEnabled) ApplyBinding();
        else RemoveBindingPath();
    }

    public void ApplyBinding()
    {
        for (var i = 0; i < Action.Bindings.Count; i++)
        {
            if (!IsOfGroup(Action.Bindings[i])) continue;
            Log.Info($"[Binding] Apply new binding path {_bindingPath} for {Object.Name} on binding index {i}");
            Action.RemoveOverride(i);
            Action.OverridePath(i, _bindingPath);
        }
        _saveData.Save(Action);
    }

    public void RemoveBindingPath()
    {
        for (var i = 0; i < Action.Bindings.Count; i++)
        {
            if (!IsOfGroup(Action.Bindings[i]) || Action.Bindings[i].EffectivePath != _bindingPath) continue;
            Log.Info($"[Binding] Remove binding path {_bindingPath} from {Object.Name} (index {i})");
            Action.RemoveOverride(i);
        }
        _saveData.Save(Action);
    }

    bool IsOfGroup(InputBinding binding) => binding.Groups != "" && binding.Groups.Contains(bindingGroup.BindingGroup);
}
