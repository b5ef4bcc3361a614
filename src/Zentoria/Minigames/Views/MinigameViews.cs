using SkiaSharp;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Toasts;
using Zentoria.Interface.Widgets;
using Zentoria.Minigames.Saves;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Minigames.Views;

public sealed class DisplayerAccordingToGameState : WidgetWithContent
{
    [Authored] MinigameEvents _events = null!;
    [Authored] GameState[] _visibleStates = [];

    protected override void OnStart() => _events.GameStateProperty.Subscribe(x => Show(_visibleStates.Contains(x))).AddTo(this);
}

public sealed class ZenModeRelatedDisplayer : WidgetWithContent
{
    [Authored] bool _hideIfZenModeIfActive = true;
    [Authored] ZenModeReactiveVariable _zenMode = null!;

    protected override void OnStart() => _zenMode.Property.Subscribe(x => Show(x != _hideIfZenModeIfActive)).AddTo(this);
}

public sealed class ScoreTextView : BasicText
{
    [Authored] GameScoreVariable _score = null!;
    [Authored] bool _onlyShowNumber = false;
    [Authored] GameText _scoreText = new();

    protected override void OnStart() => _score.Score
        .Subscribe(x => SetText(_onlyShowNumber ? x.ToCultureString() : _scoreText.ToString().Replace("#VALUE", x.ToCultureString()))).AddTo(this);
}

public sealed class ComboMultiplierTextView : BasicText
{
    [Authored] GameComboVariable _combo = null!;
    [Authored] GameColor _maxColor = null!;

    protected override void OnEnabled() => _combo.CurrentCombo.Subscribe(x =>
    {
        SetText(x <= 0 ? "" : $"x{x}");
        SetColor(_combo.IsMax ? _maxColor.Color : DefaultColor);
    }).AddToEnabled(this);
}

/// <summary>Shows its content when the score is the player's best.</summary>
public sealed class MinigameBestScoreIndicatorDisplayer : WidgetWithContent
{
    [Authored] GameScoreVariable _minigameScore = null!;
    [Authored] MinigameData _minigame = null!;
    [Authored] MinigameSavedDataHolder _minigameSavedData = null!;

    protected override void OnEnabled()
    {
        Refresh();
        _minigameSavedData.Changed.Subscribe(_ => Refresh()).AddToEnabled(this);
    }

    void Refresh() => Show(_minigameScore.Value > 0 && _minigameScore.Value == _minigameSavedData.GetBestScore(_minigame.Key));
}

[Requires(typeof(ShakingAnimator))]
public sealed class ScreenShakerOnWrongAnswer : Component
{
    [Authored] MinigameEvents _events = null!;

    protected override void OnStart() => _events.OnFail.Subscribe(_ => Get<ShakingAnimator>()!.Animate()).AddTo(this);
}

/// <summary>Fills the panel with the minigames that the player knows, then with a place for each of the others.</summary>
public sealed class MinigamePanelDataSetter : Component
{
    [Authored] MinigameSavedDataHolder _minigaveSavedData = null!;
    [Authored] MinigameDataList _gameMinigames = null!;
    [Authored] MinigameDataContainer[] _dataContainers = [];

    protected override void OnEnabled()
    {
        var known = _minigaveSavedData.Scores.Keys.Select(_gameMinigames.Get).ToArray();
        for (var i = 0; i < _dataContainers.Length; i++)
        {
            _dataContainers[i].Object.Active = i < _gameMinigames.Value.Length;
            _dataContainers[i].SetValue(known.ElementAtOrDefault(i));
        }
    }
}

public sealed class MinigameNotDiscoveredElementDisplayer : Component
{
    protected override void OnStart() => GetInParents<MinigameDataContainer>()!.Property.Subscribe(x => Object.Active = x is null).AddTo(this);
}

public sealed class MinigameImageView : BasicImage
{
    protected override void OnStart() => GetInParents<MinigameDataContainer>()!.Property.Subscribe(x =>
    {
        SetEnable(x is not null);
        SetSprite(x?.Image);
    }).AddTo(this);
}

public sealed class MinigameNameTextView : BasicText
{
    protected override void OnStart() => GetInParents<MinigameDataContainer>()!.Property.Subscribe(x => SetText(x?.Name.ToString())).AddTo(this);
}

public sealed class MinigameScoreTextView : BasicText
{
    [Authored] MinigameSavedDataHolder _minigameSavedData = null!;
    [Authored] GameText _scoreText = new();

    protected override void OnEnabled() => GetInParents<MinigameDataContainer>()!.Property.Subscribe(x =>
        SetText(x is not null && _minigameSavedData.GetBestScore(x.Key) is > 0 and var best
            ? _scoreText.ToString().Replace("#VALUE", best.ToCultureString())
            : "")).AddToEnabled(this);
}

/// <summary>Marks minigames that were never played.</summary>
public sealed class NewMinigameElementIndicatorDisplayer : WidgetWithContent
{
    [Authored] MinigameSavedDataHolder _minigameSavedData = null!;

    protected override void OnEnabled() => GetInParents<MinigameDataContainer>()!.Property
        .Subscribe(x => Show(x is not null && _minigameSavedData.IsGameUnlocked(x.Key) && !_minigameSavedData.HasPlayedGame(x.Key))).AddToEnabled(this);
}

public sealed class MinigameUnlockedFeedbackView : Component
{
    [Authored] GameText _unlockText = new();
    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] MinigameSavedDataHolder _minigameSavedData = null!;
    [Authored] GameSound? _featureUnlockedSound = null;
    [Authored] SKColor _color = SKColors.Black;

    protected override void OnStart() => _minigameSavedData.OnMinigameDiscovered.Subscribe(x => MicroMessageManager.Instance!.Create(_microMessage)
        .SetText(_unlockText.ToString().Replace("#VALUE", x.Name)).SetTextColor(_color).SetImage(x.Image).SetSound(_featureUnlockedSound)
        .Show()).AddTo(this);
}
