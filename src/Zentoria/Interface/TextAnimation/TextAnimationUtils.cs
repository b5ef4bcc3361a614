using System.Text.RegularExpressions;

namespace Zentoria.Interface.TextAnimation;

/// <summary>Which laid-out characters an animation moves.</summary>
public sealed record TextAnimationPositionInfo(int FirstCharIndex, int LastCharIndex, TextAnimationData Animation);

/// <summary>Reads the markup of moving words, <c>&lt;anim=wave&gt;…&lt;/anim&gt;</c>, and of pauses, <c>&lt;pause&gt;</c>.</summary>
public static partial class TextAnimationUtils
{
    public const string AnimRegexpPattern = @"<anim=([^\s>]+)>(.*?)<\/anim>";

    const string pause = "<pause>";

    public static List<TextAnimationPositionInfo> GetAnimationInfo(string text, TextAnimationLibrary library)
    {
        var found = new List<TextAnimationPositionInfo>();
        foreach (Match match in Animated().Matches(text))
        {
            if (library.Get(match.Groups[1].Value) is not { } animation) continue;
            var content = match.Groups[2];
            found.Add(new TextAnimationPositionInfo(LastUpTo(content.Index - 1) + 1, LastUpTo(content.Index + content.Length - 1), animation));
        }
        return found;

        // A word may begin with a tag, so its first character is the one after whatever stands before it.
        int LastUpTo(int index) => TextUtils.GetVisibleCharacterIndex(text, index, true, true);
    }

    /// <summary>The places, among the drawn characters, behind which typing pauses.</summary>
    public static HashSet<int> GetPausePositionsIndexes(string text, int correction)
    {
        var places = new HashSet<int>();
        for (var at = text.IndexOf(pause, StringComparison.Ordinal); at >= 0; at = text.IndexOf(pause, at + pause.Length, StringComparison.Ordinal))
            if (TextUtils.GetVisibleCharacterIndex(text, at, true, false) + correction is var place and >= 0) places.Add(place);
        return places;
    }

    /// <summary>How often the text pauses before its first character, which no index stands for.</summary>
    public static int CountPausesAhead(string text)
    {
        var count = 0;
        while (text.AsSpan(count * pause.Length).StartsWith(pause)) count++;
        return count;
    }

    /// <summary>The text as it is shown, without the tags of pauses and movements.</summary>
    public static string RemoveAnimationBalises(string text) => Animated().Replace(text.Replace(pause, ""), "$2");

    [GeneratedRegex(AnimRegexpPattern)]
    private static partial Regex Animated();
}
