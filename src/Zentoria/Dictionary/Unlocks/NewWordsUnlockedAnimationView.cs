using Zentoria.Dictionary.Words;
using Zentoria.Engine.Animation;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Platform;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Pools;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Unlocks;

/// <summary>New words fly to where the player will find them again.</summary>
[Requires(typeof(TemplateBasedPoolHandler))]
public sealed class NewWordsUnlockedAnimationView : WidgetWithContent, IWordUnlockFeedback
{
    public const float AudioDelay = .15f;
    public const float AudioInitDelay = 1;
    public const int AudioMaxSound = 4;

    [Authored] GameSound _sound = null!;
    [Authored] GameSound? _kanjiSound = null;
    [Authored] RectTransform _startArea = null!;
    [Authored] RectTransform _endArea = null!;

    TemplateBasedPoolHandler poolHandler = null!;
    AudioSource source = null!;
    Routine? sounds;

    protected override void OnStart()
    {
        poolHandler = Get<TemplateBasedPoolHandler>()!;
        source = GetInParents<AudioSource>()!;
    }

    public void StartFeedback(List<DictionaryEntry> wordList, List<char> kanjiList)
    {
        sounds?.Stop();
        foreach (var word in wordList) DisplayFeedbackElement(word.Word.Word, isKanji: false);
        foreach (var kanji in kanjiList) DisplayFeedbackElement(kanji.ToString(), isKanji: true);
        sounds = StartRoutine(EmitSoundRoutine(wordList.Count + kanjiList.Count));
        if (kanjiList.Count > 0 && _kanjiSound is not null) LastingSoundPlayer.Instance?.PlaySound(_kanjiSound);
    }

    void DisplayFeedbackElement(string word, bool isKanji)
    {
        var element = poolHandler.Get();
        element.Get<NewWordsUnlockedAnimatedElementView>()!.Show(word, isKanji, _startArea, _endArea, () => poolHandler.Release(element));
    }

    System.Collections.IEnumerator EmitSoundRoutine(int n)
    {
        yield return Wait.Seconds(AudioInitDelay);
        for (var i = 0; i < Math.Min(n, AudioMaxSound); i++)
        {
            EmitSound();
            yield return Wait.Seconds(AudioDelay);
        }
    }

    void EmitSound() => source.PlayGameSound(_sound, stopCurrent: false);
}

/// <summary>One word on its way: it grows, waits a little, then hurries.</summary>
public sealed class NewWordsUnlockedAnimatedElementView : Component
{
    public const float AnimationDuration = 3;
    public const float AnimationDelta = .7f;
    public const float SpawnDelayMax = .2f;
    public const Ease AnimationEase = Ease.InQuint;

    [Authored] Text _text = null!;
    [Authored] GameColor _wordColor = null!;
    [Authored] GameColor _kanjiColor = null!;

    public void Show(string word, bool isKanji, RectTransform initTransform, RectTransform target, Action onArrived)
    {
        var random = App.Current.Services.Get<RandomSources>();
        _text.Value = word;
        _text.Color = (isKanji ? _kanjiColor : _wordColor).Color;
        Transform.Position = GetStartPosition(initTransform);
        SetScale(Transform, 0);
        TweenRunner.Current.Sequence()
            .Append(TweenRunner.Current.To(Transform, static x => x.LocalScale.X, SetScale, 1, random.Range(0, SpawnDelayMax)))
            .Append(TweenRunner.Current.To(Transform, static x => x.Position, static (x, to) => x.Position = to, new Vector3(target.WorldCenter, 0),
                GetAnimationDuration(random)))
            .AppendCallback(onArrived).WithTarget(this).WithEase(AnimationEase);
    }

    protected override void OnDestroyed() => TweenRunner.Current.KillAll(this);

    static void SetScale(Transform place, float scale) => place.LocalScale = new Vector3(scale, scale, 1);

    static Vector3 GetStartPosition(RectTransform area) => new(area.ToWorld(area.Rect.PickRandomPoint()), 0);

    static float GetAnimationDuration(RandomSources random) => AnimationDuration + random.Range(-AnimationDelta, AnimationDelta);
}
