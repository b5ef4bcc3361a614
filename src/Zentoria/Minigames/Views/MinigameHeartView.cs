using Zentoria.Interface.Animators;

namespace Zentoria.Minigames.Views;

/// <summary>One of a row of hearts; they appear one after the other and go as lives are lost.</summary>
[Requires(typeof(ScaleAnimator))]
public sealed class MinigameHeartView : Component
{
    const float delayPerIndex = .2f;

    [Authored] GameLifeNumberData _totalLife = null!;
    [Authored] GameLife _remainingLife = null!;
    [Authored] MinigameEvents _events = null!;

    /// <summary>The least number of lives with which the heart is still there.</summary>
    int Life => Object.SiblingIndex + 1;

    protected override void OnStart()
    {
        if (_totalLife.Value < Life)
        {
            Object.Active = false;
            return;
        }
        _events.GameStateProperty.Subscribe(OnStateChanged).AddTo(this);
        // The row is first shown when the first game has begun already.
        if (Object.Active) Appear();
        _remainingLife.Property.Changes.Subscribe(OnLivesChanged).AddTo(this);
    }

    void OnStateChanged(GameState state)
    {
        if (state is not (GameState.NotStarted or GameState.Init)) return;
        Object.Active = state == GameState.Init;
        if (Object.Active) Appear();
    }

    void Appear() => Get<ScaleAnimator>()!.Animate(delay: (Life - 1) * delayPerIndex);

    /// <summary>Takes the heart away with its life. The last one goes when the game is over already.</summary>
    void OnLivesChanged(int lives)
    {
        if (_events.CurrentState is GameState.Started or GameState.GameOver && lives < Life && Object.Active)
            Get<ScaleAnimator>()!.ReverseAnimate(() => Object.Active = false);
    }
}
