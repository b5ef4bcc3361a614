namespace Zentoria.Exams.Battles;

/// <summary>The star that stands for a battle won, as a picture and inside texts.</summary>
public sealed class BattleStarIconData : DataAsset
{
    [Authored] IconPerLevel _goldIcon = new();

    public Sprite GetStarSprite() => _goldIcon.Icon;

    public string GetStarEmojiString() => $"<sprite name={_goldIcon.EmojiName}>";

    public IconPerLevel GetIconGetIcon() => _goldIcon;

    public sealed class IconPerLevel
    {
        [Authored] public Sprite Icon = null!;
        [Authored] public string EmojiName = "";
    }
}
