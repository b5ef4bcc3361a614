using Zentoria.Toolkit.Options;

namespace Zentoria.Game.FrontEnd;

/// <summary>Whether the player still wants to hear that the phone is silent.</summary>
public static class iOSMutePreference
{
    const string key = "iOSMuteCheck";

    public static bool IsWanted => !LocalPrefs.Instance.HasKey(key) || LocalPrefs.Instance.GetInt(key) == 1;

    public static void SetCheckPreference(bool check) => LocalPrefs.Instance.SetInt(key, check ? 1 : 0);
}
