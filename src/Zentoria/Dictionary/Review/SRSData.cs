using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Review;

/// <summary>When a word comes back, and what a long delay says of the player's memory.</summary>
public sealed class SRSData : DataAsset
{
    const float secondsOfDay = 86400, masteryOfOneDay = 1.2f;

    [Authored] int _maxMasteryLevel = 5;
    [Authored] long _initReviewDelaySec = 43200;
    [Authored] float _devSpeedMultiplier = 10000;
    [Authored] float _speedMultiplier = 1;

    public int MaxMasteryLevel => _maxMasteryLevel;
    public float Multiplier => IsDevMode() ? _devSpeedMultiplier : _speedMultiplier;
    public long InitReviewDelayInSec => (long)(_initReviewDelaySec / Multiplier);

    public static bool IsDevMode() => Utils.IsDev;

    /// <summary>Each doubling of the delay is worth one.</summary>
    public float GetFloatMasteryLevel(long maxReviewDelay) => Math.Max(0, (float)Math.Log2(Multiplier * maxReviewDelay / secondsOfDay) + masteryOfOneDay);

    public int GetMaxedMasteryLevel(long maxReviewDelay) => Math.Clamp((int)MathF.Floor(GetFloatMasteryLevel(maxReviewDelay)), 0, _maxMasteryLevel);

    public bool IsMastered(long maxDueDateSec) => GetMaxedMasteryLevel(maxDueDateSec) == _maxMasteryLevel;

    public static float GetNextDueDateMultiplier(bool success) => success ? 2 : .5f;

    /// <summary>The delay after a review, in whole seconds.</summary>
    public static long GetNextDelay(long delaySec, bool success) => (long)(GetNextDueDateMultiplier(success) * delaySec);
}
