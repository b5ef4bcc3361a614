namespace Zentoria.Toolkit.Variables;

/// <summary>One picture for each step of a scale, such as the mastery of a word.</summary>
public sealed class MultipleSpritesData : DataAsset
{
    [Authored] Sprite[] _sprites = [];

    public int N => _sprites.Length;

    public Sprite GetSprite(int masteryLevel) => _sprites[masteryLevel];
}
