using Zentoria.Engine.Canvas;
using Zentoria.Input;
using Zentoria.Input.Bindings;
using Zentoria.Interface.ControlHints;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Bindings;

/// <summary>The name of the action above it.</summary>
public sealed class ControlBindingTextView : BasicText
{
    protected override void OnEnabled() => SetText(this.ClosestAction().Label);
}

/// <summary>What the action above it is bound to, on the devices above it.</summary>
public sealed class ControlRebindingForGroupTextView : BasicText
{
    [Authored] bool _displayBrakets = false;
    [Authored] ControlBindingSaveDataHolder _saveData = null!;
    [Authored] InputTextLibrary _textLibrary = null!;
    [Authored] GameText _notDefinedText = new();

    IControlMapper controlMapper = null!;
    BindingGroupData bindingGroup = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        controlMapper = this.ClosestControlMapper();
        bindingGroup = this.ClosestBindingGroup();
    }

    protected override void OnEnabled()
    {
        _saveData.OnAllActionChanged.Subscribe(_ => RefreshView()).AddToEnabled(this);
        _saveData.OnActionSaved.Where(x => x == controlMapper.ActionRef.Action).Subscribe(_ => RefreshView()).AddToEnabled(this);
        RefreshView();
    }

    public void RefreshView()
    {
        var name = controlMapper as IControlName;
        var text = _textLibrary.GetLocalizedInputText(controlMapper.ActionRef.Action!, bindingGroup.BindingGroup, name?.CompositePart ?? "",
            name?.CompositeName ?? "",
            showOnlyFirst: false, displayBrackets: false);
        if (text == "") text = _notDefinedText;
        SetText(_displayBrakets ? $"[{text}]" : text);
    }
}

/// <summary>Asks for a control of the devices in question.</summary>
public sealed class WaitingInputTextView : BasicText
{
    [Authored] GameText _displayText = new();
    [Authored] CurrentBindingDataHolder _currentBinding = null!;
    [Authored] Image _picture = null!;

    protected override void OnEnabled()
    {
        if (_currentBinding.BindingGroup is not { } devices) return;
        SetText(_displayText.Replace("#DEVICE", devices.Label));
        _picture.Sprite = devices.Picture;
    }
}

/// <summary>Says which action has the pressed control already.</summary>
public sealed class ConflictInputErrorTextView : BasicText
{
    [Authored] CurrentBindingDataHolder _bindingData = null!;
    [Authored] InputTextLibrary _inputTextLibrary = null!;
    [Authored] GameText _errorText = new();

    protected override void OnEnabled()
    {
        SetText("");
        _bindingData.OnConflictError.Subscribe(x => SetText(_errorText
            .Replace("#INPUT", _inputTextLibrary.LocalizeControl(x.Control))
            .Replace("#ACTION", _bindingData.CurrentAction.Value?.Label ?? "")
            .Replace("#CONFLICT_ACTION", x.Conflicting.Label))).AddToEnabled(this);
    }
}
