using Zentoria.Interface.Texts;
using Zentoria.Interface.Toggles;
using Zentoria.Online.BackEnd;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Online.Accounts;

/// <summary>Removes its object where the installation has no server.</summary>
public sealed class BackEndOnlyDisplayer : PlatformObject
{
    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => BackEndManager.Instance.IsEnabled;
}

public sealed class EnableBackEndToggle : ReactiveToggle
{
    protected override ReadOnlyValue<bool> EnableProperty => BackEndOptions.Instance.BackEndIsEnabled.Property;

    protected override void SetEnabled(bool isEnabled) => BackEndOptions.Instance.BackEndIsEnabled.SetValue(isEnabled);
}

public sealed class ObjectSwitcherAccordingToEmailLinked : Component
{
    [Authored] BackEndCredentialSaveDataHolder _credentialSavedData = null!;
    [Authored] SceneObject _linkedObject = null!;
    [Authored] SceneObject _notLinkedObject = null!;

    protected override void OnEnabled() => _credentialSavedData.OnEmailOrPasswordChanged.Prepend(Unit.Default).Subscribe(_ =>
    {
        var isLinked = _credentialSavedData.IsEmailLinked();
        _linkedObject.Active = isLinked;
        _notLinkedObject.Active = !isLinked;
    }).AddToEnabled(this);
}

/// <summary>Shows its content while a journey is open; on the title there is none that could get an account.</summary>
public sealed class OpenJourneyDisplayer : Component
{
    [Authored] BackEndCredentialSaveDataHolder _credentialSavedData = null!;
    [Authored] SceneObject _content = null!;

    protected override void OnEnabled() => _content.Active = _credentialSavedData.IsInitialized();
}

public sealed class BackEndLinkedEmailText : BasicText
{
    [Authored] bool _refreshFromCloud = true;
    [Authored] BackEndCredentialSaveDataHolder _credentialSavedData = null!;

    protected override void OnEnabled() =>
        _credentialSavedData.OnEmailOrPasswordChanged.Prepend(Unit.Default).Subscribe(_ => SetText(_credentialSavedData.Email)).AddToEnabled(this);

    protected override void OnStart()
    {
        if (_refreshFromCloud) _credentialSavedData.RefreshEmailFromCloudData();
    }
}
