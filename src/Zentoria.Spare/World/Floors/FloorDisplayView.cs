/*
 * Subscribes to the number in a container on its parents and redraws for each value, switching
 * between the single renderer and the two-digit container so that just one of them shows.
 */
using Zentoria.Engine.World.Components;

namespace Zentoria.World.Floors;

/// <summary>The number above a lift: one digit in the middle, or two.</summary>
public sealed class FloorDisplayView : Component
{
    [Authored] NumbersAndSpriteMappingData _mappingData = null!;
    [Authored] SpriteRenderer _oneDigit = null!;
    [Authored] SceneObject _twoDigitsContainer = null!;
    [Authored] SpriteRenderer _twoDigitFirst = null!;
    [Authored] SpriteRenderer _twoDigitSecond = null!;

    protected override void OnStart() => GetInParents<ReactiveIntDataContainer>()!.Property.Subscribe(Show).AddTo(this);

    void Show(int floor)
    {
        var digits = _mappingData.GetSprites(floor).ToArray();
        // A count other than one takes the pair, which reads indexes 0 and 1 and so needs two
        // sprites.
        var isOne = digits.Length == 1;
        _twoDigitsContainer.Active = !isOne;
        _oneDigit.Enabled = isOne;
        if (isOne) _oneDigit.Sprite = digits[0];
        else (_twoDigitFirst.Sprite, _twoDigitSecond.Sprite) = (digits[0], digits[1]);
    }
}
