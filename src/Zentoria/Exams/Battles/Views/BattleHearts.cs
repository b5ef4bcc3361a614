using Zentoria.Interface.Animators;

namespace Zentoria.Exams.Battles.Views;

public sealed class BattleHeartView : Component
{
    [Authored] ScaleAnimator _heart = null!;

    /// <summary>The place of a heart stays when it is lost.</summary>
    public void ShowPlace(bool show) => Object.Active = show;

    public void Show()
    {
        _heart.Object.Active = true;
        _heart.Animate();
    }

    public void Hide(bool withAnimation)
    {
        if (withAnimation) _heart.ReverseAnimate(() => _heart.Object.Active = false);
        else _heart.Object.Active = false;
    }
}

/// <summary>A heart for each mistake that may still be made, seen before the first question and beside the result.</summary>
public sealed class BattleHeartsDisplayView : Component
{
    /// <summary>With more of them all become smaller, so that they stay in one row.</summary>
    const float mostAtFullSize = 6;

    [Authored] BattleHeartView[] _hearts = [];

    BattleDataContainer data = null!;
    int remainingLife;

    protected override void OnStart()
    {
        data = GetInParents<BattleDataContainer>()!;
        data.BattleStateProp.Where(static x => x != BattleState.EndDialogue)
            .Subscribe(x => Refresh(x is BattleState.Introduction or BattleState.Test)).AddTo(this);
        GetInParents<TestDataContainer>()!.LastAnswer.Changes.Where(static x => x is { IsCorrect: false }).Subscribe(_ => LooseLife()).AddTo(this);
    }

    public void Show()
    {
        remainingLife = data.BattleData!.TestConfig.InitLife;
        Transform.LocalScale = new Vector3(Math.Min(1, mostAtFullSize / remainingLife));
        for (var i = 0; i < _hearts.Length; i++) _hearts[i].ShowPlace(i < remainingLife);
        foreach (var heart in _hearts.Take(remainingLife)) heart.Show();
    }

    public void LooseLife()
    {
        remainingLife--;
        if (remainingLife >= 0) _hearts.ElementAtOrDefault(remainingLife)?.Hide(withAnimation: true);
    }

    public void Hide()
    {
        foreach (var heart in _hearts)
        {
            heart.Hide(withAnimation: false);
            heart.ShowPlace(false);
        }
    }

    void Refresh(bool show)
    {
        Hide();
        if (show) Show();
    }
}
