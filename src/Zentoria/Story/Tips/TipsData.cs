using SkiaSharp;
using Zentoria.Dictionary.Texts;
using Zentoria.Interface.Localization;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Story.Tips;

public sealed class KeyAndSprite
{
    [Authored] public string Key = "";
    [Authored] public Sprite Sprite = null!;
    [Authored] public SKColor Color = SKColors.White;
}

/// <summary>Pictures beside tips.</summary>
public sealed class TipsImageData : DataAsset
{
    [Authored] KeyAndSprite[] _images = [];

    public KeyAndSprite? Get(string tipKey) => Array.Find(_images, x => x.Key == tipKey);
}

public sealed class TipsData : CSVLocalizedDictionaryData
{
    public const string PrefectureKey = "Prefecture";
    public const string GroupKey = "Group";
    public const string OnlyInPrefectureKey = "OnlyInPrefecture";
    public const string TipKey = "Tip";

    [Authored] TipsImageData _tipsImages = null!;
    [Authored] InsertJapaneseTextFormatter _japaneseTextFormatter = null!;

    public override char Separator => '\t';

    protected override object GenerateDictionaryEntry(string key, string row)
    {
        var cells = SplitContent(row);
        var picture = _tipsImages.Get(key);
        return new Tip(key, _japaneseTextFormatter.Format(GetLocalizedContent(TipKey, cells)), GetIntContent(PrefectureKey, cells),
            GetIntContent(GroupKey, cells),
            GetBoolContent(OnlyInPrefectureKey, cells), picture?.Sprite, picture?.Color ?? SKColor.Empty);
    }
}

/// <summary>Every tip, and the choice of one that fits the player.</summary>
public sealed class TipsDictionary : GameTextDictionaryVariable
{
    public const string DefaultTipKey = "1";

    const int noPrefecture = -2;

    public readonly Func<Tip, int, int, int, bool> FilterTip = static (tip, prefecture, maxPrefecture, maxGroup) =>
        (!tip.OnlyInPrefecture || tip.Prefecture == prefecture) && tip.Prefecture <= maxPrefecture && (tip.Prefecture != prefecture || tip.Group <= maxGroup);

    public Tip? GetDefault() => Get<Tip>(DefaultTipKey);

    /// <param name="maxPrefecture">The furthest one whose words the player has met.</param>
    /// <param name="maxGroup">The last of the present prefecture's groups that the player has met.</param>
    public Tip? GetRandomTip(int currentPrefecture, int maxPrefecture, int maxGroup)
    {
        if (currentPrefecture == noPrefecture) return GetDefault();
        return GetValues<Tip>().Where(x => x.Key != DefaultTipKey && FilterTip(x, currentPrefecture, maxPrefecture, maxGroup))
            .PickOneRandomElement() ?? GetDefault();
    }
}
