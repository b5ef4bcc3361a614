using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Pools;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Minigames.Dartfold;

/// <summary>A folded dart with a kana on it.</summary>
[Requires(typeof(KanaDataContainer))]
public sealed class KunaiHandler : Component
{
    // を sounds like お, and is typed so, too.
    static readonly ILookup<string, string> typedForms =
        Japanese.KanaConversion.RomajiToKana.Table.Append(new("o", "を")).ToLookup(static x => x.Value, static x => x.Key);

    [Authored] MinigameEvents _events = null!;

    readonly Subject<Unit> onDestroyed = new();
    KanaKunaiGenerator generator = null!;

    public KanaDataContainer KanaData => Get<KanaDataContainer>()!;
    public string Romanji => KanaData.Value?.GetRomanji() ?? "";
    public string SecondaryRomanji => KanaData.Value?.GetSecondaryRomanji() ?? "";

    /// <summary>In milliseconds since darts are thrown.</summary>
    public long SpawnTime { get; private set; }

    /// <summary>Whether a shuriken is already on its way to it.</summary>
    public bool IsTargeted { get; private set; }
    public Observable<Unit> Destroyed => onDestroyed;

    public void Init(string kana, KanaKunaiGenerator generator, long spawnTimeMs)
    {
        (this.generator, SpawnTime, IsTargeted) = (generator, spawnTimeMs, false);
        KanaData.SetValue(Kana.FromString(kana), forceNotify: true);
        // Later darts fly above earlier ones.
        Object.SiblingIndex = int.MaxValue;
    }

    public void SetIsTargeted() => IsTargeted = true;

    public bool IsReadAs(string romanji) => Romanji == romanji || (SecondaryRomanji != "" && SecondaryRomanji == romanji);

    /// <summary>How many letters at the end of a text are this kana, whichever way one types it: ちゃ is cha, cya and tya.</summary>
    public int CountLettersAtEndOf(string text) => typedForms[KanaData.Value!.Value.ConvertKatakanaToHiragana()].Append(Romanji).Append(SecondaryRomanji)
        .Max(x => text.EndsWith(x, StringComparison.Ordinal) ? x.Length : 0);

    /// <summary>Takes the dart out of the air: the player has read it.</summary>
    public void DestroySelf()
    {
        generator.Release(this);
        _events.NotifySuccess();
        onDestroyed.OnNext(Unit.Default);
    }
}

/// <summary>Lets a dart fly to the left, the faster the later it was thrown.</summary>
[Requires(typeof(KunaiHandler))]
public sealed class KunaiSpeedHandler : Component
{
    [Authored] MinigameEvents _events = null!;
    [Authored] DartfoldConfig _config = null!;

    protected override void OnFrame()
    {
        if (_events.CurrentState != GameState.Started) return;
        var speed = _config.GetKanaSpeed(Get<KunaiHandler>()!.SpawnTime);
        Transform.LocalPosition -= Vector3.UnitX * speed * App.Current.Time.DeltaTime;
    }
}

/// <summary>All darts in the air, in the order in which they were thrown.</summary>
public sealed class KunaiCollectionReactiveDataHolder : ReactiveCollectionVariable<KunaiHandler>;

public sealed class KanaKunaiGenerator : ComponentPoolHandler<KunaiHandler>
{
    [Authored] KunaiCollectionReactiveDataHolder _currentKanaList = null!;
    [Authored] MinigameEvents _events = null!;

    public KunaiHandler InstantiateKana(string kana, Vector3 position, long spawnTimeMs)
    {
        var kunai = Get();
        kunai.Init(kana, this, spawnTimeMs);
        kunai.Transform.Position = position;
        return kunai;
    }

    protected override void OnStart() => _events.GameStateProperty.Where(static x => x is GameState.NotStarted or GameState.Init)
        .Subscribe(_ => ReleaseActiveElements()).AddTo(this);

    protected override void OnDestroyed()
    {
        _currentKanaList.Clear();
        base.OnDestroyed();
    }

    protected override void OnTakeFromPool(KunaiHandler element)
    {
        base.OnTakeFromPool(element);
        _currentKanaList.Add(element);
    }

    protected override void OnReturnedToPool(KunaiHandler element)
    {
        _currentKanaList.Remove(element);
        base.OnReturnedToPool(element);
    }
}

/// <summary>Throws darts for as long as its object is there: by the clock, or in zen mode one after the other.</summary>
public sealed class KanaGenerator : Component
{
    /// <summary>How far ahead of the thrower's middle a dart appears.</summary>
    [Authored] float _offsetX = 120;
    [Authored] DartfoldConfig _config = null!;
    [Authored] GameClock _clock = null!;
    [Authored] DartfoldPool _possibleKana = null!;
    [Authored] KunaiCollectionReactiveDataHolder _currentKunai = null!;
    [Authored] ZenModeReactiveVariable _zenMode = null!;
    [Authored] MinigameEvents _events = null!;

    readonly Subject<KunaiHandler> kanaGenerated = new();
    readonly SerialDisposable next = new();
    double spawnTime;
    long lastInstanciationTime;
    long nextInstanciationTime;

    public Observable<KunaiHandler> KanaGenerated => kanaGenerated;

    protected override void OnCreated() => next.AddTo(this);

    protected override void OnEnabled()
    {
        _events.GameStateProperty.Where(static x => x == GameState.Started).Take(1).Subscribe(_ => Begin()).AddToEnabled(this);
    }

    protected override void OnDisabled() => StopGeneration();

    public void StopGeneration() => next.Disposable = null;

    void Begin()
    {
        if (_zenMode.Value)
        {
            ThrowNextInZenMode();
            return;
        }
        (spawnTime, lastInstanciationTime) = (_clock.ElapsedTimeMs, 0);
        nextInstanciationTime = _config.GetNextKanaGenerationSpawnTime(0);
        next.Disposable = _clock.ElapsedTimeMsProperty.Subscribe(OnTimeChanged);
    }

    void OnTimeChanged(double clock)
    {
        var time = (long)(clock - spawnTime);
        if (time < nextInstanciationTime && !IsPlayerWaiting(time)) return;
        lastInstanciationTime = time;
        nextInstanciationTime = _config.GetNextKanaGenerationSpawnTime(time);
        Throw(time);
    }

    /// <summary>Whoever has answered all darts gets the next one soon: quick players set their own pace.</summary>
    bool IsPlayerWaiting(long timeMs) => _currentKunai.Count == 0 && timeMs >= lastInstanciationTime + _config.ShortDelayBetweenKanaMs;

    void ThrowNextInZenMode() => next.Disposable = Later.Seconds(_config.DelayBetweenKanaInZenModeMs / 1000f, () =>
    {
        // Nobody throws anything during a break.
        if (_events.CurrentState != GameState.Started) ThrowNextInZenMode();
        else next.Disposable = Throw(0).Destroyed.Take(1).Subscribe(_ => ThrowNextInZenMode());
    });

    KunaiHandler Throw(long timeMs)
    {
        var isZen = _zenMode.Value;
        var pool = _possibleKana.GetPool(isZen || _clock.ElapsedTimeSeconds >= _config.DakutenKanaSpawnTimeSec,
            isZen || _clock.ElapsedTimeSeconds >= _config.TripleKanaSpawnTimeSec);
        var place = new Vector3(Transform.ToWorld(new(_offsetX, 0)), 0);
        var kunai = GetInParents<KanaKunaiGenerator>()!.InstantiateKana(pool.PickOneRandomElement()!, place, timeMs);
        kanaGenerated.OnNext(kunai);
        return kunai;
    }
}

/// <summary>The rope that no dart may reach.</summary>
public sealed class DartfoldLimitArea : Component
{
    [Authored] KunaiCollectionReactiveDataHolder _currentKunai = null!;
    [Authored] MinigameEvents _events = null!;

    protected override void OnFrame()
    {
        if (_events.CurrentState != GameState.Started) return;
        foreach (var kunai in _currentKunai.Value)
        {
            if (kunai.Transform.Position.X > Transform.Position.X) continue;
            _events.GameOver();
            return;
        }
    }
}
