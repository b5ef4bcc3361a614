using Zentoria.Interface.Localization;
using Zentoria.Toolkit.Errors;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Popups;

/// <summary>Letters that go through the player's own mail application.</summary>
public static class SupportMail
{
    const int noMailProgramCode = 98;
    const string noMailProgramKey = "Basic/NoMailProgram";

    /// <summary>Opens a letter, ready to send. Where nothing can open it, the player hears where to write.</summary>
    public static bool Open(string destination, string subject, string body)
    {
        if (Utils.SendEmail(destination, subject, body)) return true;
        var advice = new LocalizedString(noMailProgramKey).WithParameters([("#VALUE", destination)]);
        ErrorManager.Instance.NotifyError(new BasicError(noMailProgramCode, advice, ShowContactSupport: false, RetryAction: null, ShowExitGameButton: false));
        return false;
    }
}
