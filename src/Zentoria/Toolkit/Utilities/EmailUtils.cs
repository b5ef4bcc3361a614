using Zentoria.Engine.Platform;

namespace Zentoria.Toolkit.Utilities;

public static partial class Utils
{
    /// <summary>Opens the system's mail application with a message ready to send.</summary>
    public static void SendEmail(string destination, string subject, string body) =>
        App.Current.Services.Get<IUrlOpener>().Open($"mailto:{destination}?subject={subject.ToEscapeURL()}&body={body.ToEscapeURL()}");
}
