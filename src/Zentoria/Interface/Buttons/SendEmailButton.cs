using Zentoria.Interface.Popups;
using Zentoria.Toolkit.Platforms;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Buttons;

public sealed class SendEmailButton : BasicButton
{
    [Authored] StaticDataHolder<string> _destinationEmail = null!;
    [Authored] string _defaultSubject = "";
    [Authored] string _defaultBody = "";

    public void OpenMailApp() => SupportMail.Open(_destinationEmail.Value, _defaultSubject, _defaultBody);

    protected override void ClickAction() => OpenMailApp();
}

/// <summary>Removes its object where nobody reads mail.</summary>
public sealed class SupportMailOnlyDisplayer : PlatformObject
{
    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => OnlineSettings.Current.Email is not null;
}
