using System.Globalization;

namespace Zentoria.Toolkit.Variables;

public sealed record NumbersAndSprite(uint Number, Sprite Sprite);

/// <summary>Pictures of the digits, in their order from 0 to 9.</summary>
public sealed class NumbersAndSpriteMappingData : DataAsset
{
    [Authored] Sprite? _minusSprite = null;
    [Authored] NumbersAndSprite[] _numbers = [];

    public List<Sprite?> GetSprites(int number) =>
        number.ToString(CultureInfo.InvariantCulture).Select(x => x == '-' ? _minusSprite : _numbers[x - '0'].Sprite).ToList();
}
