using Zentoria.Engine.Audio;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Tables;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Japanese.Audio;

/// <summary>Says kana. Kana that sound alike share a recording.</summary>
public static class KanaAudioUtils
{
    public const string KanaAddressBase = "Audio/Kana/";

    static readonly AppLocal<SoundCacheHandler> audioCache = new(static () => new SoundCacheHandler());

    static SoundCacheHandler AudioCache => audioCache.Value;

    /// <summary>Recordings are named by the main spelling.</summary>
    public static string GetRomanjiAudioPath(string romanji)
    {
        foreach (var (main, alternative) in JapaneseConstants.AlternativeRomanjiDictionary)
            if (alternative == romanji) return KanaAddressBase + main;
        return KanaAddressBase + romanji;
    }

    public static string GetKanaAudioAddress(Kana kana) => GetRomanjiAudioPath(kana.GetRomanji());

    public static void PlayKanaSound(Kana? kana, AudioSource audioSource)
    {
        if (kana is not null && kana.GetRomanji() != "") AudioCache.PlaySound(GetKanaAudioAddress(kana), audioSource);
    }

    public static void PlayRomanjiSound(string romanji, AudioSource audioSource) => AudioCache.PlaySound(GetRomanjiAudioPath(romanji), audioSource);

    /// <summary>Says a kana as it is typed: a small one together with the kana before it, if they make one sound.</summary>
    public static void PlayKanaSound(char kanaChar, char previousChar, AudioSource audioSource)
    {
        var pair = $"{previousChar}{kanaChar}";
        var isPair = previousChar != '\0' && kanaChar.IsSmallKana() && pair.IsKanaWithUniquePronunciation();
        PlayKanaSound(isPair ? Kana.FromString(pair) : Kana.FromString(kanaChar), audioSource);
    }

    public static void ClearCache() => AudioCache.ClearCache();
}
