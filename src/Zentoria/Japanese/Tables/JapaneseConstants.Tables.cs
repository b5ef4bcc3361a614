using System.Globalization;
using Zentoria.Japanese.KanaConversion;

namespace Zentoria.Japanese.Tables;

public static partial class JapaneseConstants
{
    public static readonly IReadOnlySet<char> NotJapaneseCharacters = Characters("/[]、");
    public static readonly IReadOnlySet<char> OtherJapaneseCharacters = Characters("");

    public static readonly IReadOnlySet<char> HiranaganaList = Characters(Between('ぁ', 'ゖ').Except("ゐゑ"));
    public static readonly IReadOnlySet<char> SmallHiraganaList = Characters("ぁぃぅぇぉっゃゅょゎゕゖ");
    public static readonly IReadOnlySet<string> VeryUnusualKanaList = Texts("ぢ", "ぢゅ", "ぢょ", "ぢゃ", "ヂ", "ヂュ", "ヂョ", "ヂャ");
    public static readonly IReadOnlySet<char> UnusedHiragana = Characters("ゐゑ゛゜ゝゞゟ");

    public static readonly IReadOnlySet<string> Punctuation =
        Texts("！", "。", "、", " ", ":", "!", "「", "」", "・", "？", "『", "』", ".", "？？", "……", "…");

    public static readonly IReadOnlySet<char> KatakanaList = Characters(Between('ァ', 'ヺ').Except("ヰヱヸヹ").Append('ー'));

    public static readonly IReadOnlyDictionary<char, char> KatakanaToHiraganaDict = KatakanaList.Except("ゥッヮヵヶヷヺー")
        .Select(static x => (x, ToHiragana(x)))
        .Concat([('ヷ', 'わ'), ('ヸ', 'ゐ'), ('ヹ', 'ゑ'), ('ヺ', 'を'), ('ー', 'ー')])
        .ToDictionary();

    public static readonly IReadOnlySet<char> SmallKatakanaList = Characters("ァィゥェォャュョヮヵヶッ");
    public static readonly IReadOnlySet<char> UnusedKatakanaList = Characters("ヽヾヿヰヱヸヹ・゠");

    public static readonly IReadOnlyDictionary<string, string> HiraganaRomanjiDict = PairText.ToDictionary("""
        な na  た ta  さ sa  か ka  あ a  に ni  ち chi  し shi  き ki  い i  ぬ nu  つ tsu  す su  く ku  う u
        ね ne  て te  せ se  け ke  え e  の no  と to  そ so  こ ko  お o  わ wa  ら ra  や ya  ま ma  は ha
        ん n  り ri  み mi  ひ hi  る ru  ゆ yu  む mu  ふ fu  れ re  め me  へ he  を wo  ろ ro  よ yo  も mo
        ほ ho  ぱ pa  ざ za  だ da  ば ba  ぽ po  ぎ gi  じ ji  ぢ di  び bi  ぴ pi  ぷ pu  ぶ bu  づ du  ず zu
        ぐ gu  ぺ pe  べ be  で de  ぜ ze  げ ge  ぼ bo  ど do  ぞ zo  ご go  が ga  にゃ nya  ちゃ cha  しゃ sha  きゃ kya
        にゅ nyu  ちゅ chu  しゅ shu  きゅ kyu  にょ nyo  ちょ cho  しょ sho  きょ kyo  ぎゃ gya  りゃ rya  みゃ mya  ひゃ hya  ぎゅ gyu  りゅ ryu  みゅ myu
        ひゅ hyu  ぎょ gyo  りょ ryo  みょ myo  ひょ hyo  ぴゃ pya  びゃ bya  ぢゃ dya  じゃ ja  ぴゅ pyu  びゅ byu  ぢゅ dyu  じゅ ju  ぴょ pyo  びょ byo
        ぢょ dyo  じょ jo  ゃ ya  ゅ yu  ょ yo  ぁ a  ぃ i  ぅ u  ぇ e  ぉ o  っ tsu  ゎ wa  ゕ ka  ゖ ke
        """);

    /// <summary>Strokes as the game counts them.</summary>
    public static readonly IReadOnlyDictionary<string, int> HiraganaStrokeDict = Counts("""
        な 3  た 4  さ 2  か 3  あ 3  に 3  ち 2  し 1  き 3  い 2  ぬ 2  つ 1  す 2  く 1  う 2  ね 2  て 1  せ 3  け 3  え 3
        の 1  と 2  そ 2  こ 2  お 3  わ 2  ら 2  や 3  ま 3  は 3  ん 1  り 2  み 2  ひ 1  る 1  ゆ 2  む 3  ふ 3  れ 2  め 2
        へ 1  を 3  ろ 1  よ 2  も 3  ほ 4  ぱ 4  ざ 4  だ 6  ば 5  ぽ 5  ぎ 5  じ 3  ぢ 4  び 3  ぴ 2  ぷ 4  ぶ 5  づ 3  ず 4
        ぐ 3  ぺ 2  べ 3  で 3  ぜ 5  げ 5  ぼ 6  ど 4  ぞ 4  ご 4  が 5  にゃ 6  ちゃ 5  しゃ 4  きゃ 7  にゅ 6  ちゅ 6  しゅ 4  きゅ 7  にょ 5
        ちょ 5  しょ 4  きょ 6  ぎゃ 9  りゃ 5  みゃ 6  ひゃ 5  ぎゅ 9  りゅ 5  みゅ 6  ひゅ 4  ぎょ 8  りょ 4  みょ 5  ひょ 3  ぴゃ 5  びゃ 6  ぢゃ 8  じゃ 6  ぴゅ 5
        びゅ 6  ぢゅ 8  じゅ 6  ぴょ 5  びょ 6  ぢょ 6  じょ 5  ゃ 3  ゅ 2  ょ 2  ぁ 3  ぃ 2  ぅ 2  ぇ 2  ぉ 3  っ 1  ゎ 2  ゕ 3  ゖ 3
        """);

    public static readonly IReadOnlyDictionary<string, int> KataKanaStrokeDict = Counts("""
        ナ 2  タ 4  サ 3  カ 3  ア 2  ニ 2  チ 3  シ 3  キ 3  イ 2  ヌ 3  ツ 3  ス 2  ク 2  ウ 4  ネ 4  テ 3  セ 2  ケ 3  エ 3
        ノ 1  ト 2  ソ 2  コ 3  オ 3  ワ 3  ラ 3  ヤ 2  マ 3  ハ 2  ン 2  リ 2  ミ 3  ヒ 2  ル 2  ユ 2  ム 3  フ 2  レ 2  メ 2
        ヘ 1  ヲ 3  ロ 3  ヨ 4  モ 3  ホ 4  パ 3  ザ 5  ダ 6  バ 4  ポ 5  ギ 5  ジ 5  ヂ 5  ビ 4  ピ 3  プ 3  ブ 4  ヅ 5  ズ 5
        グ 5  ペ 3  ベ 4  デ 5  ゼ 5  ゲ 5  ボ 6  ド 4  ゾ 4  ゴ 5  ガ 5  ニャ 4  チャ 5  シャ 5  キャ 5  ニュ 4  チュ 5  シュ 5  キュ 5  ニョ 5
        チョ 6  ショ 6  キョ 6  ギャ 7  リャ 4  ミャ 5  ヒャ 4  ギュ 7  リュ 4  ミュ 5  ヒュ 4  ギョ 8  リョ 5  ミョ 6  ヒョ 5  ピャ 5  ビャ 6  ジャ 7  ピュ 5  ビュ 6
        ジュ 7  ピョ 6  ビョ 7  ジョ 8  ヂャ 7  ヂュ 7  ヂョ 8  ャ 2  ュ 2  ョ 3  ァ 2  ィ 2  ゥ 3  ェ 3  ォ 3  ヮ 2  ヵ 3  ヶ 3
        """);

    public static readonly IReadOnlyDictionary<string, string> KataKanaRomanjiDict = KataKanaStrokeDict.Keys.Append("ッ")
        .ToDictionary(static x => x, static x => HiraganaRomanjiDict[KanaTools.KatakanaToHiragana(x)]);

    /// <summary>A second spelling that players know, by the main one.</summary>
    public static readonly IReadOnlyDictionary<string, string> AlternativeRomanjiDictionary = PairText.ToDictionary("""
        chi ti  tsu tu  shi si  fu hu  ji zi  di ji  du zu
        sha sya  shu syu  sho syo  ja jya  ju jyu  jo jyo  cha cya  chu cyu  cho cyo  n nn
        """);

    /// <summary>Kana with a circle and their base.</summary>
    public static readonly IReadOnlyDictionary<char, char> SecondDakutenDictionary = Bases("ぱぴぷぺぽパピプペポ", "はひふへほハヒフヘホ");

    /// <summary>Kana with two dots and their base.</summary>
    public static readonly IReadOnlyDictionary<char, char> FirstDakutenDictionary = Bases(
        "だざがぢじぎづずぐでぜげどぞごばびぶべぼバビブベボゴゾドゲゼデグズヅジヂガザギダ",
        "たさかちしきつすくてせけとそこはひふへほハヒフヘホコソトケセテクスツシチカサキタ");

    /// <summary>The other forms of a kana, in the order in which the voicing key offers them.</summary>
    public static readonly IReadOnlyDictionary<char, char[]> HiraganaDakutenDictionary = Variants("""
        た だ  さ ざ  か が  ち ぢ  し じ  き ぎ  つ っづ  す ず  く ぐ  て で  せ ぜ  け げ  と ど  そ ぞ
        こ ご  は ばぱ  ひ びぴ  ふ ぶぷ  へ べぺ  ほ ぼぽ  や ゃ  ゆ ゅ  よ ょ  あ ぁ  い ぃ  う ぅ  え ぇ  お ぉ
        """);

    public static readonly IReadOnlyDictionary<char, char[]> KatakanaDakutenDictionary = Variants("""
        タ ダ  サ ザ  カ ガ  チ ヂ  シ ジ  キ ギ  ツ ッヅ  ス ズ  ク グ  テ デ  セ ゼ  ケ ゲ  ト ド  ソ ゾ
        コ ゴ  ハ バパ  ヒ ビピ  フ ブプ  ヘ ベペ  ホ ボポ  ヤ ャ  ユ ュ  ヨ ョ  ア ァ  イ ィ  ウ ヴゥ  エ ェ  オ ォ
        """);

    /// <summary>Kana that look the same in both scripts.</summary>
    public static readonly IReadOnlyDictionary<char, char> ExtremelyRessemblingKanaDictionary = Bases("ヘへべベペぺ", "へヘベべぺペ");

    /// <summary>Kana that are easily taken for each other, also across the scripts.</summary>
    public static readonly IReadOnlyDictionary<char, IReadOnlySet<char>> RessemblingKanaDictionary = PairText.Parse("""
        ア マ  あ お  ウ ワうつフ  う ウつワフ  お むあ  カ か  か カ  き さそ  ク ケ  ケ ク  コ ユこ  こ てコと  さ そき  シ ツソン  し レ
        セ せ  せ セ  ソ ンツシ  そ きさ  た な  ツ シソン  つ フうワウ  て こ  な た  ぬ め  ね れわ  フ つうワウ  マ ア  む お  め ぬ
        モ も  も モ  ヤ や  や ヤ  ユ コ  リ りい  り リい  い リり  レ し  れ ねわ  ワ ウ  わ れねは  ン ソシツ  と こコ  は わ
        """).ToDictionary(static x => x.Key[0], static x => Characters(x.Value));

    /// <summary>Particles and link words that learners mix up, and pointing words that only a finger could tell apart.</summary>
    public static readonly IReadOnlyDictionary<string, IReadOnlySet<string>> VerySimilarWords = PairText.Parse("""
        が は,ので,けど  は が,の  に へ,まで  へ に,まで  まで に,へ  ので が  から けど  けど から,が  の こと,は  こと の  よ ね  ね よ,か  か ね  と や  や と
        それ あれ  あれ それ  その あの  あの その
        そこ あそこ,あちら  そちら あそこ,あちら  そっち あそこ,あちら  あそこ そこ,そちら,そっち  あちら そこ,そちら,そっち
        だれ どちら  どちら だれ,どれ  どれ どちら
        すごい ひどい  ひどい すごい
        """).ToDictionary(static x => x.Key, static x => Texts(x.Value.Split(',')));

    static IReadOnlySet<char> Characters(IEnumerable<char> characters) => characters.ToHashSet();

    static IReadOnlySet<string> Texts(params string[] texts) => texts.ToHashSet();

    static IEnumerable<char> Between(char first, char last) => Enumerable.Range(first, last - first + 1).Select(static x => (char)x);

    static char ToHiragana(char katakana) => KanaTools.KatakanaToHiragana(katakana.ToString())[0];

    static Dictionary<string, int> Counts(string text) =>
        PairText.Parse(text).ToDictionary(static x => x.Key, static x => int.Parse(x.Value, CultureInfo.InvariantCulture));

    static Dictionary<char, char> Bases(string kana, string bases) => kana.Zip(bases).ToDictionary();

    static Dictionary<char, char[]> Variants(string text) => PairText.Parse(text).ToDictionary(static x => x.Key[0], static x => x.Value.ToCharArray());
}
