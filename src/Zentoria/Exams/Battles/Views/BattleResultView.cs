using Zentoria.Engine.Canvas;
using Zentoria.Interface.Texts;

namespace Zentoria.Exams.Battles.Views;

/// <summary>The stars of the last test.</summary>
public sealed class BattleStarsView : Component
{
    [Authored] Image[] _stars = [];
    [Authored] Sprite _earned = null!;
    [Authored] Sprite _missed = null!;

    protected override void OnEnabled()
    {
        var earned = GetInParents<BattleDataContainer>()!.CurrentTest?.GetStars() ?? 0;
        for (var i = 0; i < _stars.Length; i++) _stars[i].Sprite = i < earned ? _earned : _missed;
    }
}

public sealed class BattleScoreText : BasicText
{
    protected override void OnEnabled() => SetText($"{GetInParents<BattleDataContainer>()!.CurrentTest?.GetScore() ?? 0}");
}
