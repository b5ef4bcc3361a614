using Zentoria.Engine.Platform;

namespace Zentoria.Toolkit.Utilities;

public static partial class Utils
{
    public static void CopyText(string text) => App.Current.Services.Get<IClipboard>().Text = text;

    /// <summary>Opens a window of the desktop on the folder that holds the file.</summary>
    public static void RevealInFileBrowser(string filePath) =>
        App.Current.Services.Get<IUrlOpener>().Open(new Uri(Path.GetDirectoryName(Path.GetFullPath(filePath))!).AbsoluteUri);

    /// <summary>Enough of an address for its owner to know it again: tan***a@mail.jp. Short ones stay as they are.</summary>
    public static string? PartiallyHideEmail(string? email) => email?.Split('@') is [{ Length: >= 5 } local, var domain]
        ? $"{local[..3]}***{local[^1]}@{domain}"
        : email;
}
