namespace Zentoria.Minigames.Dartfold;

/// <summary>How fast and how hard it is. Distances are those of the canvas, speeds a second.</summary>
public sealed class DartfoldConfig : DataAsset
{
    [Authored] long _firstNinjaSpawnTime = 30000;
    [Authored] long _secondNinjaSpawnTime = 100000;
    [Authored] long _ninjaWalkDelayMs = 15000;
    [Authored] float _ninjaStartWalkStepDistance = 2;
    [Authored] int _ninjaWalkMaxItterations = 5;
    [Authored] long _firstKanaDelayMs = 1000;
    [Authored] long _delayBetweenKanaMs = 3700;
    [Authored] long _dakutenKanaSpawnTimeSec = 0;
    [Authored] long _tripleKanaSpawnTimeSec = 0;
    [Authored] float _doubleSpawnProbability = 0;
    [Authored] long _doubleSpawnStartSpawnTimeSec = 20000;
    [Authored] long _doubleSpawnIntervalMs = 1000;
    [Authored] float _kanaInitSpeed = .6f;
    [Authored] float _speedIncreaseRatePerSec = .01f;
    [Authored] float _shurikenSpeed = 5;
    [Authored] int _minScorePerKana = 1;
    [Authored] float _baseKanaScore = 1;
    [Authored] float _notMaxKanaMultiplier = .1f;
    [Authored] int _consecutiveAnswerForComboIncrease = 0;
    [Authored] long _secretUnlockThreshold = 1000;
    [Authored] long _delayBetweenKanaInZenModeMs = 1000;
    [Authored] long _delayBetweenRevealingAnswerInZenModeMs = 10000;

    public float NinjaStartWalkStepDistance => _ninjaStartWalkStepDistance;
    public int NinjaWalkMaxItterations => _ninjaWalkMaxItterations;
    public long NinjaWalkDelayMs => _ninjaWalkDelayMs;
    public long ShortDelayBetweenKanaMs => _doubleSpawnIntervalMs;
    public long DakutenKanaSpawnTimeSec => _dakutenKanaSpawnTimeSec;
    public long TripleKanaSpawnTimeSec => _tripleKanaSpawnTimeSec;
    public float SurikenSpeed => _shurikenSpeed;
    public int ConsecutiveAnswersForComboIncrease => _consecutiveAnswerForComboIncrease;
    public long SecretUnlockThreshold => _secretUnlockThreshold;
    public long DelayBetweenKanaInZenModeMs => _delayBetweenKanaInZenModeMs;
    public long DelayBetweenRevealingAnswerInZenModeMs => _delayBetweenRevealingAnswerInZenModeMs;

    /// <param name="timeMs">Since darts are thrown; now and then the next one follows at once.</param>
    public long GetNextKanaGenerationSpawnTime(long timeMs)
    {
        if (timeMs == 0) return _firstKanaDelayMs;
        var isDouble = timeMs >= _doubleSpawnStartSpawnTimeSec * 1000
            && App.Current.Services.Get<Engine.Platform.RandomSources>().NextShare() < _doubleSpawnProbability;
        return timeMs + (isDouble ? _doubleSpawnIntervalMs : _delayBetweenKanaMs);
    }

    public float GetKanaSpeed(long spawnTimeMs) => _kanaInitSpeed + spawnTimeMs / 1000f * _speedIncreaseRatePerSec;

    public long GetNinjaSpawnTime(int index) => index switch { 0 => 0, 1 => _firstNinjaSpawnTime, 2 => _secondNinjaSpawnTime, _ => long.MaxValue };

    public long GetNinjaStartWalkTime() => _secondNinjaSpawnTime + _ninjaWalkDelayMs;

    /// <summary>What a dart is worth before the combo counts.</summary>
    public float GetScore(int poolSize, int maxPoolSize, bool isCustom) =>
        Math.Max(_minScorePerKana, _baseKanaScore * GetScoreMultiplier(poolSize, maxPoolSize, isCustom));

    /// <summary>The more kana there are to tell apart, the more each is worth, and most with all of them.</summary>
    public float GetScoreMultiplier(int poolSize, int maxPoolSize, bool isCustom) =>
        isCustom ? _notMaxKanaMultiplier : poolSize * (poolSize < maxPoolSize ? _notMaxKanaMultiplier : 1);
}
