using Zentoria.Interface.Popups;
using Zentoria.Toolkit.Platforms;

namespace Zentoria.Interface.Buttons;

public sealed class SendEmailButton : BasicButton
{
    [Authored] StaticDataHolder<string> _destinationEmail = null!;
    [Authored] string _defaultSubject = "";
    [Authored] string _defaultBody = "";

    public void OpenMailApp() => SupportMail.Open(_destinationEmail.Value, _defaultSubject, _defaultBody);

    protected override void ClickAction() => OpenMailApp();
}

/// <summary>Hides what leads to somebody who reads mail, where nobody does.</summary>
public sealed class SupportMailSwitcher : Component
{
    protected override void OnCreated() => Object.Active = OnlineSettings.Current.Email is not null;
}
