using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Exams;
using Zentoria.Exams.Battles;
using Zentoria.Game.Introduction;
using Zentoria.Toolkit.Analytics;

namespace Zentoria.Game.Analytics;

// Each reports one kind of event; nothing leaves the device while no platform is installed.

public sealed class BattleFinishedLogger : Component
{
    protected override void OnCreated() => BattleEvents.Instance.OnBattleFinished
        .Subscribe(static x => AnalyticsManager.CurrentPlatform.LogEvent("Battle", x.Battle.Key, x.Won)).AddTo(this);
}

public sealed class LessonCompletionLogger : Component
{
    [Authored] LessonsSavedDataHolder _lessonsSavedData = null!;

    protected override void OnCreated() => _lessonsSavedData.LessonCompletedObservable
        .Subscribe(static x => AnalyticsManager.CurrentPlatform.LogEvent("LessonCompletion", x.Key)).AddTo(this);
}

public sealed class SmartTestLogger : Component
{
    [Authored] SmartTestSavedDataHolder _smartTestSavedDAta = null!;

    protected override void OnStart() =>
        _smartTestSavedDAta.OnSmartTestDone.Subscribe(static _ => AnalyticsManager.CurrentPlatform.LogEvent("SmartTest")).AddTo(this);
}

[Requires(typeof(TestDataContainer))]
public sealed class WordsMistakesLogger : Component
{
    protected override void OnStart() => Get<TestDataContainer>()!.LastAnswer.Subscribe(static answer =>
    {
        if (answer is { IsCorrect: false, Topic: DictionaryEntry word }) AnalyticsManager.CurrentPlatform.LogEvent("WordMistake", word.Word.Word);
    }).AddTo(this);
}

[Requires(typeof(DictionaryEntryDataContainer))]
public sealed class JapaneseDictionaryLogger : Component, IPointerClickHandler
{
    public void OnPointerClick(PointerEvent e)
    {
        if (Get<DictionaryEntryDataContainer>()!.Value is { } entry) AnalyticsManager.CurrentPlatform.LogEvent("Dictionary", entry.Key);
    }
}

/// <summary>Reports how far players come in the introduction, unless they see it again.</summary>
[Requires(typeof(IntroductionDataContainer))]
public sealed class RazezuIntroductionLogger : Component
{
    IntroductionDataContainer data = null!;

    protected override void OnCreated()
    {
        data = Get<IntroductionDataContainer>()!;
        if (data.IsReplay) return;
        data.OnStepChanged.Subscribe(_ => Report($"step_{data.CurrentStepIndex}")).AddTo(this);
        data.OnIntroductionStarted.Subscribe(static _ => Report("start")).AddTo(this);
        data.OnIntroductionFinished.Subscribe(static _ => Report("finish")).AddTo(this);
    }

    static void Report(string moment) => AnalyticsManager.CurrentPlatform.LogEvent("RazezuIntro", moment);
}
