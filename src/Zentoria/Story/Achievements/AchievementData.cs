using Zentoria.Interface.Badges;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Achievements;

/// <summary>A milestone the player is praised for.</summary>
public class AchievementData : DataAsset, IKey
{
    [Authored] string _key = "";
    [Authored] Sprite? _image = null;
    [Authored] Sprite? _notUnlockedImage = null;
    [Authored] bool _isSecret = false;
    [Authored] int _displayOrder = 0;
    [Authored] bool _isFromMainStory = false;
    [Authored] GameText _title = new();
    [Authored] GameText _description = new();

    public string Key => _key;
    public Sprite? Image => _image;
    public Sprite? NotUnlockedImage => _notUnlockedImage;
    public string Title => _title.ToString();
    public string Description => _description.ToString();

    /// <summary>Says neither its title nor what to do for it until it is unlocked.</summary>
    public bool IsSecret => _isSecret;
    public int DisplayOrder => _displayOrder;
    public bool IsFromMainStory => _isFromMainStory;

    public Sprite? GetImage(bool isUnlocked) => isUnlocked ? _image : _notUnlockedImage;
}

public interface IAchievementWithProgress
{
    bool CanBeUnlocked();
}

/// <summary>Unlocked once something was done often enough.</summary>
public abstract class AchievementWithProgressData : AchievementData, IAchievementWithProgress
{
    [Authored] int _maxValue = 0;

    /// <summary>Without a number in its file, everything there is.</summary>
    public int MaxValue => _maxValue > 0 ? _maxValue : GetTotal();

    public ReadOnlyValue<int> CurrentValueProperty => new ComputedValue<int>(GetCurrentValue, Changes.Prepend(Unit.Default));

    /// <summary>The count may have changed.</summary>
    protected abstract Observable<Unit> Changes { get; }

    public abstract int GetCurrentValue();

    public bool CanBeUnlocked() => GetCurrentValue() >= MaxValue;

    protected virtual int GetTotal() =>
        throw new InvalidOperationException($"The achievement '{Key}' has no end to count to. Give it a 'maxValue' in content/assets/achievements.xml.");
}

/// <summary>Every achievement of the game.</summary>
public sealed class AchievementDataList : StaticDataHolder<AchievementData[]>
{
    public AchievementData? Get(string key) => Array.Find(Value, x => x.Key == key);
}
