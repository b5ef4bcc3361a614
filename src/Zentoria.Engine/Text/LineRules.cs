using System.Buffers;

namespace Zentoria.Engine.Text;

/// <summary>Where a line may end: between Japanese characters, except around some signs, and after spaces.</summary>
static class LineRules
{
    public const int Joiner = 0x2060;

    const int firstWide = 0x2E80, narrowSpace = 0x202F, fixedSpace = 0xA0, emptySpace = 0x200B;

    static readonly SearchValues<char> neverFirst = SearchValues.Create(
        "、。，．・：；？！゛゜ヽヾゝゞ〃々ー―…‥’”）〕］｝〉》」』】〙〗〟»›゠–〜～"
        + "ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶㇰㇱㇲㇳㇴㇵㇶㇷㇸㇹㇺㇻㇼㇽㇾㇿ\u3099\u309A"
        + ",.!?:;)]}%‰°′″℃％");

    static readonly SearchValues<char> neverLast = SearchValues.Create("（〔［｛〈《「『【〘〖〝‘“«‹([{￥＄￡¥$£");

    const string opening = "「『（〔［｛〈《【〘〖〝", closing = "」』）〕］｝〉》】〙〗〟、。，．";

    /// <summary>Stands for a picture: as a Japanese character it may begin and end a line.</summary>
    public const int Picture = '国';

    /// <param name="last">The last character that is no space.</param>
    /// <param name="afterSpace">Whether spaces stand between the two.</param>
    public static bool AllowBreak(int last, bool afterSpace, int next)
    {
        if (IsSpace(next) || IsFixed(next) || IsFixed(last)) return false;
        if (next <= char.MaxValue && neverFirst.Contains((char)next)) return false;
        if (last <= char.MaxValue && neverLast.Contains((char)last)) return false;
        return afterSpace || IsWide(last) || IsWide(next) || (last == '-' && char.IsLetter((char)next));
    }

    /// <summary>Of two brackets, commas or full stops in a row one gives up its empty half.</summary>
    public static bool SharesRoom(int last, int next) =>
        IsIn(closing, last) && (IsIn(closing, next) || IsIn(opening, next)) || IsIn(opening, last) && IsIn(opening, next);

    /// <summary>Nothing stands above it, so that the reading of its neighbour may.</summary>
    public static bool IsLow(int rune) => IsIn(opening, rune) || IsIn(closing, rune) || IsIn(",.;:)", rune);

    public static bool IsSpace(int rune) =>
        rune is ' ' or '\t' or '\r' or '\n' or 0x3000 or emptySpace or (>= 0x2000 and <= 0x200A and not 0x2007);

    /// <summary>Takes no room and shows nothing.</summary>
    public static bool IsEmpty(int rune) => rune is < ' ' and not '\t' or (>= emptySpace and <= 0x200F) or Joiner or 0xFEFF or (>= 0xFE00 and <= 0xFE0F);

    public static bool IsBlank(int rune) => IsSpace(rune) || IsFixed(rune) || IsEmpty(rune);

    static bool IsIn(string signs, int rune) => rune <= char.MaxValue && signs.Contains((char)rune);

    static bool IsFixed(int rune) => rune is fixedSpace or narrowSpace or Joiner or 0x2007;

    public static bool IsWide(int rune) => rune >= firstWide && rune is < 0xFF61 or > 0xFFDC;
}
