using Zentoria.Interface.Badges;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Pause;

namespace Zentoria.Dictionary.Review;

/// <summary>Says how many smart tests it takes to get through today's words.</summary>
public sealed class SmartTestBadgeDataHandler : Component
{
    public const int RefreshDelaySeconds = 600;

    [Authored] SimpleBadgeData _badgeData = null!;
    [Authored] LearningWordsSaveDataHolder _savedWordData = null!;
    [Authored] SRSData _srsData = null!;

    public void RefreshValue() => _badgeData.SetValue(_savedWordData.GetRoundsTodayCount(), forceNotify: false);

    protected override void OnStart()
    {
        var delay = RefreshDelaySeconds / _srsData.Multiplier;
        _savedWordData.OnDueDateChanged.Quiet(1).Subscribe(_ => RefreshValue()).AddTo(this);
        _savedWordData.InitDone.Merge(_savedWordData.OnWordsOfTodayChosen).Subscribe(_ => RefreshValue()).AddTo(this);
        GameOptions.Instance.TestQuestionNumber.Property.Subscribe(_ => RefreshValue()).AddTo(this);
        Later.Repeat(delay, delay, RefreshValue).AddTo(this);
        ApplicationFocusEventsHandler.Instance?.ApplicationLooseFocusObservable.Where(static left => !left).Subscribe(_ => RefreshValue()).AddTo(this);
    }
}
