namespace Zentoria.Toolkit.Variables;

/// <summary>A shared clock time.</summary>
public sealed class TimeReactiveVariable : ReactiveVariable<TimeSpan>
{
    readonly Subject<TimeSpan> onInit = new();

    public Observable<TimeSpan> OnInit => onInit;

    public void Init(double seconds)
    {
        var time = ToTime(seconds);
        onInit.OnNext(time);
        SetValue(time);
    }

    /// <summary>A negative number counts down.</summary>
    public void Increment(double seconds) => SetValue(Value + ToTime(seconds));

    static TimeSpan ToTime(double seconds) => TimeSpan.FromMilliseconds((long)Math.Round(seconds * 1000, MidpointRounding.AwayFromZero));
}
