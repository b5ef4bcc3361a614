using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Badges;

/// <summary>Which badges the player wants to see.</summary>
public sealed class BadgeOptions : AppWide<BadgeOptions>
{
    readonly Dictionary<string, BoolOption> badgeOptions = [];

    public static string GetBadgeOptionKey(string badgeKey) => "NotifBadge_" + badgeKey;

    public ReadOnlyValue<bool> GetBadgeVisibility(string key) => OptionOf(key).Property;

    public void SetBadgeVisibility(string key, bool isVisible) => OptionOf(key).SetValue(isVisible);

    BoolOption OptionOf(string key)
    {
        if (!badgeOptions.TryGetValue(key, out var option)) badgeOptions[key] = option = new BoolOption(GetBadgeOptionKey(key), true);
        return option;
    }
}
