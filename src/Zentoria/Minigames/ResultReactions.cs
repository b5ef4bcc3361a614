using SkiaSharp;
using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Platform;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Pools;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Minigames;

/// <summary>What is called out after a success or a mistake, and how often.</summary>
public sealed class ResultReactionData : DataAsset
{
    [Authored] string[] _positiveReactions = [];
    [Authored] string[] _negativeReactions = [];
    [Authored] float _positiveApparitionRate = .1f;
    [Authored] float _negativeApparitionRate = .1f;
    [Authored] float _displayDurationSec = 1.5f;
    [Authored] SKColor _positiveColor = default;
    [Authored] SKColor _negativeColor = default;

    public float DisplayDurationSec => _displayDurationSec;

    public bool ShouldDisplayReaction(bool isPositive) =>
        App.Current.Services.Get<RandomSources>().NextShare() <= (isPositive ? _positiveApparitionRate : _negativeApparitionRate);

    public string? PickRandomReaction(bool isPositive) => (isPositive ? _positiveReactions : _negativeReactions).PickOneRandomElement();

    public SKColor GetColor(bool isPositive) => isPositive ? _positiveColor : _negativeColor;
}

/// <summary>Now and then a word of praise or comfort, somewhere on the stage.</summary>
[Requires(typeof(TemplateBasedPoolHandler))]
public sealed class ResultReactionGenerator : Component
{
    [Authored] ResultReactionData _data = null!;
    [Authored] SceneObject _positionContainer = null!;
    [Authored] MinigameEvents _events = null!;
    [Authored] bool _isUI = true;

    protected override void OnStart()
    {
        _events.OnSuccess.Subscribe(_ => React(isPositive: true)).AddTo(this);
        _events.OnFail.Subscribe(_ => React(isPositive: false)).AddTo(this);
    }

    public void DestroyReaction(SceneObject reaction) => Get<TemplateBasedPoolHandler>()!.Release(reaction);

    void React(bool isPositive)
    {
        if (!_data.ShouldDisplayReaction(isPositive)) return;
        var reaction = Get<TemplateBasedPoolHandler>()!.Get();
        var place = _positionContainer.Children.PickOneRandomElement()!;
        if (_isUI) reaction.Rect().AnchoredPosition = place.Rect().AnchoredPosition;
        else reaction.Transform.Position = place.Transform.Position;
        reaction.GetInChildren<ResultReactionDataContainer>()?.Set(this, _data.PickRandomReaction(isPositive), isPositive);
    }
}

/// <summary>Somebody who watches the game is glad of a success and sorry for a mistake, for a moment.</summary>
[Requires(typeof(Image))]
public sealed class ResultPose : Component
{
    const float seconds = 1.4f;

    [Authored] Sprite _glad = null!;
    [Authored] Sprite _sorry = null!;
    [Authored] MinigameEvents _events = null!;

    readonly SerialDisposable back = new();
    Sprite? idle;

    protected override void OnStart()
    {
        idle = Get<Image>()!.Sprite;
        back.AddTo(this);
        _events.OnSuccess.Subscribe(_ => Show(_glad)).AddTo(this);
        _events.OnFail.Subscribe(_ => Show(_sorry)).AddTo(this);
    }

    void Show(Sprite pose)
    {
        Get<Image>()!.Sprite = pose;
        back.Disposable = Later.Seconds(seconds, () => Get<Image>()!.Sprite = idle);
    }
}

/// <summary>What one reaction says.</summary>
public sealed class ResultReactionDataContainer : Component
{
    [Authored] ResultReactionData _data = null!;

    readonly ObservableValue<string> text = new("");
    readonly ObservableValue<bool> isCorrect = new();
    ResultReactionGenerator? generator;

    public ResultReactionData Data => _data;
    public ReadOnlyValue<string> Text => text;
    public ReadOnlyValue<bool> IsCorrect => isCorrect;

    public void Set(ResultReactionGenerator from, string? says, bool isPositive)
    {
        generator = from;
        text.SetValue(says ?? "");
        isCorrect.SetValue(isPositive);
    }

    public void DestroyReaction(SceneObject reaction) => generator?.DestroyReaction(reaction);
}

/// <summary>Fades away and makes room for the next one.</summary>
[Requires(typeof(ResultReactionDataContainer))]
public sealed class ResultReactionDisplayer : Component
{
    [Authored] CanvasGroup _canvasGroup = null!;

    protected override void OnEnabled()
    {
        var data = Get<ResultReactionDataContainer>()!;
        _canvasGroup.Alpha = 1;
        var tweens = TweenRunner.Current;
        tweens.KillAll(this);
        tweens.To(_canvasGroup, static x => x.Alpha, static (x, a) => x.Alpha = a, 0, data.Data.DisplayDurationSec)
            .WithEase(Ease.InOutCubic).WithTarget(this).OnComplete(() => data.DestroyReaction(Object));
    }
}

public sealed class ResultReactionTextView : BasicText
{
    protected override void OnStart()
    {
        var data = GetInParents<ResultReactionDataContainer>()!;
        data.Text.Subscribe(SetText).AddTo(this);
        data.IsCorrect.Subscribe(x => SetColor(data.Data.GetColor(x))).AddTo(this);
    }
}
