using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Features;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Toasts;
using Zentoria.Interface.Tutorials;

namespace Zentoria.Dictionary.Unlocks;

public interface IWordUnlockFeedback
{
    void StartFeedback(List<DictionaryEntry> wordList, List<char> kanjiList);
}

/// <summary>Gathers the words and kanji that the player discovers, and lets them be celebrated once no screen is open and no scene plays.</summary>
[Requires(typeof(IWordUnlockFeedback))]
public sealed class NewWordsUnlockedAnimationTrigger : Component
{
    public const double AnimationStartDelaySeconds = 1;

    [Authored] UIScreenStack _stack = null!;
    [Authored] WordsSavedDataHolder _savedWord = null!;
    [Authored] FeaturesSavedDataHolder _featureSavedData = null!;
    [Authored] FeatureData _kanjidex = null!;
    [Authored] JapaneseWordDictionary _dictionary = null!;

    readonly List<DictionaryEntry> newWordsBuffer = [];
    readonly List<char> newKanjiBuffer = [];
    IWordUnlockFeedback feedback = null!;

    protected override void OnStart()
    {
        feedback = Get<IWordUnlockFeedback>()!;
        InitListeners();
    }

    void InitListeners()
    {
        _savedWord.OnWordUnlocked.Select(_dictionary.Get).Subscribe(AddWordToBuffer).AddTo(this);
        _savedWord.KanjiUnlockedReactiveCollection.Added.Subscribe(x => AddKanjiToBuffer(x.Value)).AddTo(this);
        _savedWord.OnWordUnlocked.AsUnitObservable().Merge(_savedWord.KanjiUnlockedReactiveCollection.Added.AsUnitObservable()).Quiet(1)
            .Subscribe(_ => OnWordCountChanged()).AddTo(this);
        if (!_featureSavedData.IsFeatureUnlocked(_kanjidex))
            _featureSavedData.OnFeatureUnlocked.Where(x => x == _kanjidex).Take(1).Subscribe(_ => OnKanjidexUnlocked()).AddTo(this);
    }

    void AddWordToBuffer(DictionaryEntry? entry)
    {
        if (entry is not null) newWordsBuffer.Add(entry);
    }

    void AddKanjiToBuffer(char kanji) => newKanjiBuffer.Add(kanji);

    /// <summary>Kanji always come with a word. Alone they come from a journey that is being read.</summary>
    void OnWordCountChanged()
    {
        if (newWordsBuffer.Count > 0) StartAnimationProcess([.. newWordsBuffer], _featureSavedData.IsFeatureUnlocked(_kanjidex) ? [.. newKanjiBuffer] : []);
        newWordsBuffer.Clear();
        newKanjiBuffer.Clear();
    }

    void OnKanjidexUnlocked() => StartAnimationProcess([], [.. _savedWord.KanjiUnlockedReactiveCollection]);

    void StartAnimationProcess(List<DictionaryEntry> entries, List<char> kanjis) =>
        Observable.Timer(TimeSpan.FromSeconds(AnimationStartDelaySeconds)).SelectMany(static _ => Observable.EveryUpdate()).Where(_ => IsPlayerBack()).Take(1)
            .Subscribe(_ => feedback.StartFeedback(entries, kanjis)).AddTo(this);

    bool IsPlayerBack() =>
        _stack.IsEmpty && !TutorialStatusData.Instance.IsTutorialRunning.Value && MicroMessageManager.Instance?.GetDisplayer().IsHeld != true;
}
