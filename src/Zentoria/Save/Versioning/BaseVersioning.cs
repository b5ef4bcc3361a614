using System.Globalization;
using System.Text;
using Zentoria.Save.Cloud;
using Zentoria.Save.Storage;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Save.Versioning;

/// <summary>
/// Brings the files of an older slot up to date before they are loaded. The slot's version file names the application that
/// loaded it last.
/// </summary>
public abstract class BaseVersioning : DataAsset
{
    [Authored] string _versionFileName = "version.data";

    public static string GetApplicationVersion() => Utils.ApplicationVersion;

    public static int GetApplicationVersionNumber() => ConvertToVersionNumber(GetApplicationVersion());

    /// <summary>The version without its dots; 0 for a text that is none.</summary>
    public static int ConvertToVersionNumber(string version) =>
        int.TryParse(version.Replace(".", ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>What is no version counts as missing: the steps of all versions would lead the player back to their beginnings.</summary>
    public static string ReadVersion(byte[]? bytes, out bool found)
    {
        var text = bytes is null ? "" : new StreamReader(new MemoryStream(bytes), Encoding.UTF8).ReadToEnd();
        // One that ends with a dot was cut off.
        found = !text.EndsWith('.') && ConvertToVersionNumber(text) > 0;
        return found ? text : GetApplicationVersion();
    }

    /// <summary>A slot without a version file counts as one of this version.</summary>
    public string GetSaveVersion(string slot, out bool found) => ReadVersion(SaveStorage.Current.ReadFile(slot, _versionFileName), out found);

    public string GetSaveVersionFromArchive(CloudArchive? archive, out bool found) => ReadVersion(archive?.GetEntryBytes(_versionFileName), out found);

    public int GetVersionNumber(string slot, out bool found) => ConvertToVersionNumber(GetSaveVersion(slot, out found));

    public void VersioningCheck(string slot) => VersioningProcess(GetVersionNumber(slot, out _), GetApplicationVersionNumber(), slot);

    public void RefreshVersionFile(string slot) =>
        SaveStorage.Current.WriteFile(slot, _versionFileName, Encoding.UTF8.GetBytes(GetApplicationVersion()));

    /// <summary>Works on the files of the slot only; no holder is loaded yet.</summary>
    protected abstract void VersioningProcess(int saveVersion, int applicationVersion, string slot);
}
