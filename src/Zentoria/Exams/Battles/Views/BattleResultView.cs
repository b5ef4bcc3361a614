using Zentoria.Engine.Canvas;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Tables;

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

/// <summary>The score, or a kind word where there is none.</summary>
public sealed class BattleScoreText : BasicText
{
    const string defeat = "Battle/Defeat";

    [Authored] GameTextDictionaryVariable _texts = null!;

    protected override void OnEnabled()
    {
        var battle = GetInParents<BattleDataContainer>()!;
        SetText(battle.HasWon ? $"{battle.CurrentTest!.GetScore()}" : _texts.GetText(defeat)?.GetText());
    }
}
