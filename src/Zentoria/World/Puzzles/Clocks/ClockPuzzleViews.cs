using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.KanaConversion;
using Zentoria.Japanese.Keyboard;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Puzzles.Clocks;

/// <summary>Has to do with the six digits of the clock on the screen.</summary>
public abstract class ClockDigits : Component
{
    [Authored] protected ReactiveIntDataContainer _hours_10 = null!;
    [Authored] protected ReactiveIntDataContainer _hours_1 = null!;
    [Authored] protected ReactiveIntDataContainer _minutes_10 = null!;
    [Authored] protected ReactiveIntDataContainer _minutes_1 = null!;
    [Authored] protected ReactiveIntDataContainer _seconds_10 = null!;
    [Authored] protected ReactiveIntDataContainer _seconds_1 = null!;

    protected TimeSpan Time => TimeUtils.GetTimeFromHoursMinutesAndSecondsDecimals(
        _hours_10.Value, _hours_1.Value, _minutes_10.Value, _minutes_1.Value, _seconds_10.Value, _seconds_1.Value);
}

public sealed class ClockBasedPuzzleAnswerProvider : ClockDigits, IAnswer
{
    [Authored] PuzzleReactiveVariable _currentPuzzle = null!;
    [Authored] VirtualKeyboardInputData _virtualKeyboardData = null!;

    public string GetAnswer() => _currentPuzzle.Value switch
    {
        IClockPuzzle { ShouldWriteTimeText: true } clock =>
            TestInputValidationUtils.AsMeant(TestInputValidationUtils.InputSafePostProcess(_virtualKeyboardData.Value.Trim(),
                _virtualKeyboardData.CharLimit.Value), clock.TimeTexts),
        IClockPuzzle clock => clock.GenerateTimeAnswer(Time),
        _ => "",
    };
}

/// <summary>Turns the hands, which point to the right by themselves.</summary>
public sealed class ClockBasedPuzzleClockHandView : ClockDigits
{
    [Authored] SceneObject _hourHand = null!;
    [Authored] SceneObject _minuteHand = null!;

    protected override void OnEnabled() =>
        Observable.CombineLatest(new[] { _hours_10, _hours_1, _minutes_10, _minutes_1, _seconds_10, _seconds_1 }.Select(static x => x.Property.AsObservable()))
            .EndOfFrame().Subscribe(_ => Turn(Time)).AddToEnabled(this);

    void Turn(TimeSpan time)
    {
        _minuteHand.Transform.LocalRotation = 90 - 6 * time.Minutes;
        _hourHand.Transform.LocalRotation = 90 - 30 * (time.Hours % 12) - .5f * time.Minutes;
    }
}

/// <summary>Sets the clock as the open puzzle wants it at first, and lets only those to be set be set.</summary>
public sealed class ClockBasedPuzzleClockInitializer : ClockDigits
{
    [Authored] PuzzleReactiveVariable _currentPuzzle = null!;
    [Authored] SceneObject _incrementTopContainer = null!;
    [Authored] SceneObject _incrementBottomContainer = null!;

    protected override void OnEnabled() => _currentPuzzle.Property.Subscribe(puzzle =>
    {
        if (puzzle is IClockPuzzle clock) Init(clock);
    }).AddToEnabled(this);

    public void ShowSeconds(bool show) => _seconds_10.Object.Active = _seconds_1.Object.Active = show;

    void Init(IClockPuzzle clock)
    {
        _incrementTopContainer.Active = _incrementBottomContainer.Active = clock.ShouldGuessTime;
        var time = clock.GenerateClockInitTime();
        _seconds_1.SetValue(time.Seconds % 10);
        _seconds_10.SetValue(time.Seconds / 10);
        _minutes_1.SetValue(time.Minutes % 10);
        _minutes_10.SetValue(time.Minutes / 10);
        _hours_1.SetValue(time.Hours % 10);
        _hours_10.SetValue(time.Hours / 10);
    }
}

/// <summary>After 23 comes 20, and before 20 comes 23: each digit is turned by itself, but no day has 24 hours or more.</summary>
public sealed class LastHourKeeper : Component
{
    [Authored] ReactiveIntDataContainer _tens = null!;
    [Authored] ReactiveIntDataContainer _ones = null!;

    int tensBefore;

    protected override void OnLateFrame()
    {
        var comesFromThree = _ones.Value == 4 && tensBefore == 2;
        if (_tens.Value == 2 && _ones.Value > 3) _ones.SetValue(comesFromThree ? 0 : 3);
        tensBefore = _tens.Value;
    }
}

public sealed class ClockBasedPuzzleSecondsDisplayer : Component
{
    [Authored] PuzzleReactiveVariable _currentPuzzle = null!;
    [Authored] SceneObject[] _secondsRelatedObjects = [];

    protected override void OnEnabled() => _currentPuzzle.Property.Subscribe(puzzle =>
    {
        if (puzzle is not IClockPuzzle clock) return;
        foreach (var one in _secondsRelatedObjects) one.Active = clock.HasSeconds;
    }).AddToEnabled(this);
}

/// <summary>There while the open puzzle has two clocks.</summary>
public sealed class TwoClocksDisplayer : Component
{
    [Authored] PuzzleReactiveVariable _currentPuzzle = null!;
    [Authored] SceneObject _content = null!;

    protected override void OnEnabled() => _currentPuzzle.Property.Subscribe(x => _content.Active = x is ClockDurationBasedPuzzleData).AddToEnabled(this);
}

/// <summary>What the first of two clocks shows.</summary>
public sealed class ClockDurationFirstTimeTextView : BasicText
{
    [Authored] PuzzleReactiveVariable _currentPuzzle = null!;

    protected override void OnEnabled() => _currentPuzzle.Property.Subscribe(puzzle =>
    {
        if (puzzle is ClockDurationBasedPuzzleData clocks) SetText(clocks.GetFirstClockText());
    }).AddToEnabled(this);
}

/// <summary>Makes the kana keys ready for a clock to be read, and shows after a mistake what would have been right.</summary>
public sealed class ClockBasedPuzzleKeyboardInitializer : Component
{
    [Authored] PuzzleReactiveVariable _currentPuzzle = null!;
    [Authored] SceneObject _container = null!;
    [Authored] VirtualKeyboardInputData _inputData = null!;

    readonly SerialDisposable wrongAnswerDisposable = new();

    protected override void OnCreated() => wrongAnswerDisposable.AddTo(this);

    protected override void OnEnabled()
    {
        _currentPuzzle.Property.Subscribe(Init).AddToEnabled(this);
        _inputData.OnInputSubmit.Subscribe(_ => GetInParents<PuzzleValidator>()!.Validate()).AddToEnabled(this);
    }

    protected override void OnDisabled()
    {
        wrongAnswerDisposable.Disposable = null;
        _inputData.SetValue("", appendCarret: true, fromInputField: false);
    }

    void Init(PuzzleData? puzzle)
    {
        var clock = puzzle as IClockPuzzle;
        _container.Active = clock is { ShouldWriteTimeText: true };
        wrongAnswerDisposable.Disposable = null;
        if (!_container.Active) return;
        _inputData.SetCharLimit(clock!.TimeTexts.Max(static x => x.Length), showPlaceHolders: !clock.HasSeveralPossibleTimeText);
        _inputData.SetValue("", appendCarret: true, fromInputField: false);
        _container.GetInChildren<VirtualKeyboardKanaDataContainer>()?.SetIsKatakana(clock.DefaultTimeText[0].IsKatakana());
        wrongAnswerDisposable.Disposable = PuzzleEvents.Instance.PuzzleAnswerEvent.Where(x => x.Puzzle == puzzle && !x.Success)
            .Subscribe(_ => _inputData.NotifyWrongAnswer(_inputData.Value,
                clock.TimeTexts.MinBy(x => StringUtils.GetStringDifferenceIndex(_inputData.Value, x))!));
    }
}
