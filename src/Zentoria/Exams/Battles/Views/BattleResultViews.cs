using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Battles.Views;

public sealed class BattleResultTextView : BasicText
{
    const string wonKey = "Basic/WellDone";
    const string defeatKey = "Battle/Defeat";
    const string flawlessKey = "Battle/NowQuicker";

    [Authored] GameTextDictionaryVariable _texts = null!;

    protected override void OnEnabled()
    {
        var battle = GetInParents<BattleDataContainer>()!;
        SetText(_texts.GetText(!battle.HasWon ? defeatKey : LacksOnlySpeed(battle.CurrentTest!) ? flawlessKey : wonKey)?.GetText());
    }

    /// <summary>Nothing else says why a star is missing.</summary>
    static bool LacksOnlySpeed(BattleTest test) => test.GetWrongAnswersCount() == 0 && test.GetStars() < BattleSavedDataHolder.MostStars;
}

/// <summary>Stars and score are for who has won; who has not is asked to try again instead.</summary>
public sealed class BattleScoreDisplayView : Component
{
    [Authored] SceneObject _scoreTextContainer = null!;
    [Authored] SceneObject _starContainer = null!;
    [Authored] SceneObject _retryButtonLostContainer = null!;
    [Authored] SceneObject _retryButtonWinContainer = null!;

    protected override void OnEnabled() => Show(GetInParents<BattleDataContainer>()!.CurrentTest?.GetScore() > 0);

    public void Show(bool hasWon)
    {
        _scoreTextContainer.Active = _starContainer.Active = _retryButtonWinContainer.Active = hasWon;
        _retryButtonLostContainer.Active = !hasWon;
    }
}

public sealed class BattleScoreValueView : BasicText
{
    protected override void OnEnabled() => SetText((GetInParents<BattleDataContainer>()!.CurrentTest?.GetScore() ?? 0).ToCultureString());
}

/// <summary>The result is saved before it is shown, so a new best equals the saved one.</summary>
public sealed class BattleBestScoreDisplayView : WidgetWithContent
{
    [Authored] BattleSavedDataHolder _battleSavedData = null!;

    BattleDataContainer battleData = null!;

    protected override void OnCreated() => battleData = GetInParents<BattleDataContainer>()!;

    protected override void OnEnabled() => Show(IsBestScore());

    public bool IsBestScore() => battleData is { CurrentTest: { } test, BattleData: { } battle } && test.GetScore() is > 0 and var score
        && (!_battleSavedData.HasWonBattle(battle) || score == _battleSavedData.GetBestScore(battle.Key));
}

/// <summary>One of the three stars. Those that were won appear one after the other, each with its sound.</summary>
[Requires(typeof(AudioSource))]
public sealed class BattleScoreStarView : Component
{
    const float initAnimationDelaySec = 0.6f;
    const float particleDelay = 0.2f;

    [Authored] Image _starFullImage = null!;
    [Authored] Image _starBackgroundImage = null!;
    /// <summary>1 for the first.</summary>
    [Authored] int _index = 1;
    [Authored] BattleStarIconData _battleIcons = null!;
    [Authored] GameSound _starSound = null!;
    [Authored] ParticleBurst _particleStarter = null!;
    [Authored] ScaleAnimator _scaleAnimator = null!;

    protected override void OnCreated() => _starBackgroundImage.Sprite = _battleIcons.GetStarSprite();

    protected override void OnEnabled()
    {
        if (GetInParents<BattleDataContainer>()!.CurrentTest is { } test) RefreshView(test);
    }

    public void RefreshView(BattleTest test)
    {
        var unlocked = test.GetStars() >= _index;
        RefreshStarView(unlocked);
        if (!unlocked) return;
        var delay = _scaleAnimator.ShowDuration * (_index - 1) + initAnimationDelaySec;
        AnimateStar(delay);
        EmitStarSound(delay);
        EmitStartParticles(delay + particleDelay);
    }

    public void RefreshStarView(bool unlocked)
    {
        _starFullImage.Sprite = _battleIcons.GetStarSprite();
        _starFullImage.Enabled = unlocked;
    }

    public void AnimateStar(float delay) => _scaleAnimator.Animate(delay: delay);

    public void EmitStarSound(float delay) => Later.Seconds(delay, () => _starSound.PlayAudio(Get<AudioSource>()!)).AddToEnabled(this);

    public void EmitStartParticles(float delay) => Later.Seconds(delay, _particleStarter.Play).AddToEnabled(this);
}

/// <summary>How many of the questions were answered rightly.</summary>
public sealed class BattleRightAnswersText : BasicText
{
    protected override void OnEnabled()
    {
        if (GetInParents<BattleDataContainer>()!.CurrentTest is { } test)
            SetText($"{SpriteUtils.GetSprite("check")} {test.GetQuestions().Count(static x => x.CorrectAnswerCount > 0)} / {test.TotalQuestions}");
    }
}

/// <summary>What the player has to beat.</summary>
public sealed class BattleBestScoreText : BasicText
{
    const string key = "Battle/BestScore";

    [Authored] BattleSavedDataHolder _battleSavedData = null!;
    [Authored] GameTextDictionaryVariable _texts = null!;

    protected override void OnEnabled() =>
        SetText(_battleSavedData.GetBattleData(GetInParents<BattleDataContainer>()!.BattleData!.Key) is { } saved
            ? $"{_texts.GetText(key)?.GetText()}  {saved.BestScore.ToCultureString()}" : "");
}

/// <summary>Says so when it was the clock that ended the test.</summary>
public sealed class BattleTimeUpText : BasicText
{
    const string key = "Battle/TimeUp";

    [Authored] GameTextDictionaryVariable _texts = null!;

    protected override void OnEnabled() => SetText(GetInParents<BattleTimer>()!.IsOver ? _texts.GetText(key)?.GetText() : "");
}

/// <summary>Whoever lost to the clock is told that it can rest.</summary>
public sealed class BattleWithoutClockText : BasicText
{
    const string key = "Battle/TimeUp/Option", optionKey = "Option/NoBattleTimer";

    [Authored] GameTextDictionaryVariable _texts = null!;

    protected override void OnEnabled() =>
        SetText(GetInParents<BattleTimer>()!.IsOver ? _texts.GetText(key)?.Replace("#OPTION", _texts.GetText(optionKey)?.GetText() ?? "") : "");
}
