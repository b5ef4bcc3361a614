using Zentoria.Engine.World.Components;

namespace Zentoria.Toolkit.Clocks;

/// <summary>Two digits side by side.</summary>
public sealed record TimeUnitView(SpriteRenderer UnitSpriteRenderer, SpriteRenderer DozenSpriteRenderer)
{
    public void Show(int number, DigitsSpriteData digits)
    {
        number = Math.Clamp(number, 0, 99);
        DozenSpriteRenderer.Sprite = digits.GetSprite(number / 10);
        UnitSpriteRenderer.Sprite = digits.GetSprite(number % 10);
    }
}

/// <summary>Shows minutes and seconds; from 99 minutes on it stands at 99:99.</summary>
public sealed class TimeDisplayer : Component
{
    [Authored] TimeReactiveVariable _timeInSecVariable = null!;
    [Authored] DigitsSpriteData _digitSprites = null!;
    [Authored] TimeUnitView _minutes = null!;
    [Authored] TimeUnitView _seconds = null!;

    protected override void OnEnabled() => _timeInSecVariable.Property.Subscribe(Show).AddToEnabled(this);

    void Show(TimeSpan time)
    {
        var isFull = time.TotalMinutes >= 99;
        _minutes.Show(isFull ? 99 : (int)time.TotalMinutes, _digitSprites);
        _seconds.Show(isFull ? 99 : time.Seconds, _digitSprites);
    }
}
