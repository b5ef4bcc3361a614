using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Dictionary.Words;
using Zentoria.Story.Secrets;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Minigames.Quillrun;

public sealed class QuillrunEvents : AppWide<QuillrunEvents>
{
    readonly Subject<(IKanjiNote Note, Vector3 Position)> onSuccess = new();
    readonly Subject<Unit> onFail = new();

    public Observable<(IKanjiNote Note, Vector3 Position)> OnSuccess => onSuccess;
    public Observable<Unit> OnFail => onFail;

    public void NotifySuccess(IKanjiNote note, Vector3 position) => onSuccess.OnNext((note, position));

    public void NotifyFail() => onFail.OnNext(Unit.Default);
}

/// <summary>What follows from a right and from a wrong move.</summary>
public sealed class QuillrunReferee : Component
{
    [Authored] GameLife _gameLife = null!;
    [Authored] MinigameEvents _events = null!;

    public void Succeed(IKanjiNote note, Vector3 position)
    {
        QuillrunEvents.Instance.NotifySuccess(note, position);
        _events.NotifySuccess();
    }

    public void Fail()
    {
        _gameLife.LooseOne();
        QuillrunEvents.Instance.NotifyFail();
        _events.NotifyFail();
    }
}

/// <summary>A board is done when every word is one pile and every intruder is gone.</summary>
[Requires(typeof(KanjiNotesDataContainer))]
public sealed class NextStepValidator : Component
{
    [Authored] IntReactiveVariable _stepVariable = null!;

    public int SuccessNeeded { get; private set; }
    public int CurrentSuccess { get; private set; }

    protected override void OnStart()
    {
        Get<KanjiNotesDataContainer>()!.Property.Subscribe(notes =>
        {
            if (notes is null) return;
            var ofWords = notes.Where(static x => !x.IsIntruder()).ToArray();
            SuccessNeeded = notes.Length - ofWords.DistinctBy(static x => x.Key).Count();
            CurrentSuccess = 0;
        }).AddTo(this);
        QuillrunEvents.Instance.OnSuccess.Subscribe(_ =>
        {
            if (++CurrentSuccess == SuccessNeeded) GoToNextStep();
        }).AddTo(this);
    }

    public void GoToNextStep() => _stepVariable.Increment(1);
}

/// <summary>Every game begins with the first board; until then there is none, not even that of the last game.</summary>
public sealed class MinigameStepInitializer : Component
{
    [Authored] MinigameEvents _events = null!;
    [Authored] IntReactiveVariable _step = null!;

    protected override void OnCreated() => _step.SetValue(0);

    protected override void OnStart() => _events.GameStateProperty.Where(static x => x == GameState.Init)
        .Subscribe(_ => _step.SetValue(1, forceNotify: true)).AddTo(this);
}

public sealed class IntrudersCounter : Component
{
    readonly ObservableValue<int> currentIntruders = new();

    /// <summary>Found so far.</summary>
    public ReadOnlyValue<int> CurrentIntruders => currentIntruders;
    public int TotalIntruders { get; private set; }

    public bool FoundAllIntruders() => CurrentIntruders.Value == TotalIntruders;

    protected override void OnStart()
    {
        GetInParents<KanjiNotesDataContainer>()!.Property.Quiet(1).Subscribe(notes =>
        {
            TotalIntruders = notes?.Count(static x => x.IsIntruder()) ?? 0;
            currentIntruders.SetValue(0, forceNotify: true);
        }).AddTo(this);
        QuillrunEvents.Instance.OnSuccess.Where(static x => x.Note.IsIntruder())
            .Subscribe(_ => currentIntruders.SetValue(currentIntruders.Value + 1)).AddTo(this);
    }
}

/// <summary>Successes in a row raise the combo, hesitation lowers it, a mistake ends it.</summary>
public sealed class QuillrunComboHandler : Component
{
    [Authored] GameComboVariable _combo = null!;
    [Authored] GameClock _clock = null!;
    [Authored] MinigameEvents _events = null!;
    [Authored] GameConfig _config = null!;

    double lastComboUpdateTime;
    int currentComboCountBeforeIncrease;

    protected override void OnStart()
    {
        _events.GameStateProperty.Where(static x => x == GameState.Init).Subscribe(_ => Init()).AddTo(this);
        QuillrunEvents.Instance.OnFail.Subscribe(_ => _combo.Reset()).AddTo(this);
        QuillrunEvents.Instance.OnSuccess.Subscribe(_ => CountSuccess()).AddTo(this);
        _clock.ElapsedTimeMsProperty.Subscribe(OnTimeChanged).AddTo(this);
    }

    void Init()
    {
        (lastComboUpdateTime, currentComboCountBeforeIncrease) = (0, 0);
        _combo.Reset();
    }

    void CountSuccess()
    {
        lastComboUpdateTime = _clock.ElapsedTimeMs;
        if (++currentComboCountBeforeIncrease < _config.ConsecutiveAnswersForComboIncrease) return;
        _combo.Increment();
        currentComboCountBeforeIncrease = 0;
    }

    void OnTimeChanged(double time)
    {
        if (time - lastComboUpdateTime <= _config.SecondsForComboDecrement * 1000) return;
        _combo.Decrement();
        lastComboUpdateTime = time;
    }
}

/// <summary>To be started before <see cref="NextStepValidator"/>: the last success still belongs to its own board.</summary>
public sealed class QuillrunScoreComputer : Component
{
    [Authored] GameConfig _gameConfig = null!;
    [Authored] GameScoreVariable _score = null!;
    [Authored] GameComboVariable _combo = null!;
    [Authored] WordPool _wordPool = null!;
    [Authored] IntReactiveVariable _currentStep = null!;
    [Authored] ZenModeReactiveVariable _zenMode = null!;
    [Authored] MinigameEvents _events = null!;

    int maxStepNonIntruderSuccess;

    protected override void OnStart()
    {
        _events.GameStateProperty.Where(static x => x == GameState.Init).Subscribe(_ => maxStepNonIntruderSuccess = 0).AddTo(this);
        QuillrunEvents.Instance.OnSuccess.Subscribe(x => OnSuccess(x.Note)).AddTo(this);
    }

    public int GetScoreOnSuccess(bool isFirstIntruder, int step) =>
        _zenMode.Value ? 0 : (int)(_gameConfig.GetSuccessScore(step, isFirstIntruder) * Math.Max(1, _combo.Value) * _wordPool.Value.Length);

    void OnSuccess(IKanjiNote note)
    {
        var isFirstIntruder = note.IsIntruder() && maxStepNonIntruderSuccess < _currentStep.Value;
        if (!note.IsIntruder()) maxStepNonIntruderSuccess = _currentStep.Value;
        _score.Increment(GetScoreOnSuccess(isFirstIntruder, _currentStep.Value));
    }
}

/// <summary>One word makes the scholar blush when it is laid on his picture.</summary>
[Requires(typeof(AudioSource))]
public sealed class SukiNoteDropHandler : Component, IDropHandler
{
    /// <summary>好き, the word that makes the scholar blush.</summary>
    public const string SecretWord = "K00111";

    [Authored] SecretData _secret = null!;
    [Authored] GameSound _sound = null!;
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;
    [Authored] JapaneseWordDictionary _japaneseDictionary = null!;
    [Authored] ParticleBurst _particle = null!;

    public void OnDrop(PointerEvent e)
    {
        if (e.Dragged?.GetInParents<ModelContainer>()?.GetValue<IKanjiNote>() is { } note) Read(note);
    }

    public void Read(IKanjiNote note)
    {
        if (ShowsSecretWord(note)) Trigger();
    }

    public void Trigger()
    {
        _secretSavedData.UnlockSecret(_secret, save: true);
        _sound.PlayAudio(Get<AudioSource>()!);
        _particle.Play();
    }

    bool ShowsSecretWord(IKanjiNote note)
    {
        if (note.Key == SecretWord) return true;
        if (!note.IsIntruder() || _japaneseDictionary.Get(SecretWord) is not { } word) return false;
        return note switch
        {
            ImageKanjiNote { Image: { } image } => image == word.Image,
            WordKanjiNote written => written.Text == word.Word.Word,
            ReadingKanjiNote reading => reading.Text == word.Reading,
            MeaningKanjiNote meaning => meaning.Text == word.Meaning,
            _ => false,
        };
    }
}
