namespace Zentoria.Toolkit.Clocks;

/// <summary>Pictures of the digits of a clock.</summary>
public sealed class DigitsSpriteData : DataAsset
{
    /// <summary>The pictures of 0 to 9, in this order.</summary>
    [Authored] Sprite[] _digits = [];
    [Authored] Sprite _minus = null!;
    [Authored] Sprite _separator = null!;

    public Sprite GetSprite(int digit) => _digits[digit is >= 0 and <= 9 ? digit : 0];

    public Sprite GetMinusSprite() => _minus;

    public Sprite GetSeparatorSprite() => _separator;
}
