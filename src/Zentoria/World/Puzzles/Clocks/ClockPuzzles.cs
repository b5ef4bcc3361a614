using System.Globalization;
using Zentoria.Toolkit.Texts;

namespace Zentoria.World.Puzzles.Clocks;

/// <summary>A clock to read, or one to set by what is written.</summary>
public interface IClockPuzzle : IPuzzleText
{
    /// <summary>All right ways to write the time.</summary>
    string[] TimeTexts { get; }

    string DefaultTimeText { get; }

    /// <summary>The player reads the clock.</summary>
    bool ShouldWriteTimeText { get; }

    bool HasSeconds { get; }

    TimeSpan GenerateClockInitTime();

    bool ShouldGuessTime => !ShouldWriteTimeText;

    bool HasSeveralPossibleTimeText => PossibleTextAnswersCount > 1;

    int PossibleTextAnswersCount => TimeTexts.Length;

    string GenerateTimeAnswer(TimeSpan time);
}

public abstract class ClockPuzzleData : PuzzleData, IClockPuzzle
{
    static readonly TimeSpan round = TimeSpan.FromHours(12);

    [Authored] string[] _timeTexts = [];
    [Authored] bool _shouldWriteTime = false;

    public string[] TimeTexts => _timeTexts;
    public string DefaultTimeText => _timeTexts[0];
    public bool ShouldWriteTimeText => _shouldWriteTime;
    public abstract bool HasSeconds { get; }
    public GameText? PuzzleText => _shouldWriteTime ? null : GameText.FromText(DefaultTimeText);
    public bool HasText => PuzzleText is not null;

    /// <summary>What a clock to be set shows at first.</summary>
    protected abstract TimeSpan TimeBeforeSetting { get; }

    public abstract TimeSpan GetAnswerTime();

    public TimeSpan GenerateClockInitTime() => _shouldWriteTime ? GetAnswerTime() : TimeBeforeSetting;

    public string GenerateTimeAnswer(TimeSpan time) => time.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);

    public sealed override bool IsCorrect(string answer) => _shouldWriteTime ? _timeTexts.Contains(answer) : IsCorrectTime(answer);

    protected virtual bool IsCorrectTime(string answer) => AsideFromAnswer(answer) == TimeSpan.Zero;

    /// <summary>How far the hands are from where they should be. They know no halves of the day.</summary>
    protected TimeSpan AsideFromAnswer(string answer)
    {
        var aside = TimeSpan.FromTicks((TimeSpan.Parse(answer, CultureInfo.InvariantCulture) - GetAnswerTime()).Duration().Ticks % round.Ticks);
        return aside < round - aside ? aside : round - aside;
    }
}

public sealed class ClockBasedPuzzleData : ClockPuzzleData
{
    [Authored] int _hours = 0;
    [Authored] int _minutes = 0;
    [Authored] Optional<int> _seconds = default;
    [Authored] Optional<int> _initTimeInSeconds = default;

    public int Seconds => _seconds.Or(0);
    public override bool HasSeconds => _seconds.TryGet(out _);
    protected override TimeSpan TimeBeforeSetting => TimeSpan.FromSeconds(_initTimeInSeconds.Or(0));

    public override TimeSpan GetAnswerTime() => TimeUtils.GetTime(_hours, _minutes, Seconds);
}

/// <summary>A first clock shows when something began; the second is to show when it ended.</summary>
public sealed class ClockDurationBasedPuzzleData : ClockPuzzleData
{
    [Authored] TimeData _firstClock = new();
    [Authored] TimeData _secondClock = new();
    [Authored] Optional<TimeData> _initTimeForSecondClock = default;

    public override bool HasSeconds => _firstClock.Seconds > 0 || _secondClock.Seconds > 0;
    protected override TimeSpan TimeBeforeSetting => _initTimeForSecondClock.TryGet(out var time) ? time.GetTime() : TimeSpan.Zero;

    public override TimeSpan GetAnswerTime() => _secondClock.GetTime();

    protected override bool IsCorrectTime(string answer)
    {
        Log.Info($"Check: {answer}, should be: {GenerateTimeAnswer(GetAnswerTime())}");
        return base.IsCorrectTime(answer);
    }

    public string GetFirstClockText() => _firstClock.GetTime().ToString(HasSeconds ? @"hh\:mm\:ss" : @"hh\:mm", CultureInfo.InvariantCulture);
}

public sealed record TimeData
{
    [Authored] public int Hours = 0;
    [Authored] public int Minutes = 0;
    [Authored] public int Seconds = 0;

    public TimeSpan GetTime() => TimeUtils.GetTime(Hours, Minutes, Seconds);
}

/// <summary>Wants the time of the player's own day.</summary>
public sealed class PresentTimePuzzleData : ClockPuzzleData
{
    [Authored] int _minutesAside = 5;

    public override bool HasSeconds => false;
    protected override TimeSpan TimeBeforeSetting => TimeSpan.Zero;

    public override TimeSpan GetAnswerTime() => App.Current.Services.Get<TimeProvider>().GetLocalNow().TimeOfDay;

    protected override bool IsCorrectTime(string answer) => AsideFromAnswer(answer).TotalMinutes <= _minutesAside;
}
