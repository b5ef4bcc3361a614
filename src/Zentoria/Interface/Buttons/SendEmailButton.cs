using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Buttons;

public sealed class SendEmailButton : BasicButton
{
    [Authored] string _destinationEmail = "";
    [Authored] string _defaultSubject = "";
    [Authored] string _defaultBody = "";

    public void OpenMailApp() => Utils.SendEmail(_destinationEmail, _defaultSubject, _defaultBody);

    protected override void ClickAction() => OpenMailApp();
}
