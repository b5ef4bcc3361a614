using System.Globalization;
using SkiaSharp;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Interface.Models;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Toasts;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Achievements;

public interface IAchievementElement;

public sealed record AchievementElementViewModel(Sprite? Image, string Title, string Description, float Opacity, Material? BackgroundMaterial)
    : ITitle, IDescription, IImage, IOpacity, IBackgroundMaterial, IAchievementElement;

[Requires(typeof(RecyclingList))]
public sealed class AchievementListView : Component
{
    const string hidden = "??";

    [Authored] float _notUnlockedImageOpacity = .5f;
    [Authored] AchievementSaveDataHolder _savedData = null!;
    [Authored] AchievementDataList _gameAchievements = null!;
    [Authored] Material? _unlockedBackground = null;
    [Authored] Material? _notUnlockedBackground = null;

    RecyclingList recyclingView = null!;
    IAchievementElement[] achievements = [];

    protected override void OnCreated()
    {
        recyclingView = Get<RecyclingList>()!;
        recyclingView.ItemCallback = (row, index) => row.Get<ModelContainer>()!.SetValue(achievements[index]);
    }

    protected override void OnEnabled()
    {
        achievements = [.. _gameAchievements.Value.OrderBy(static x => x.DisplayOrder).Select(ToModel)];
        recyclingView.Clear();
        recyclingView.RowCount = achievements.Length;
    }

    protected override void OnDisabled() => achievements = [];

    AchievementElementViewModel ToModel(AchievementData achievement)
    {
        var isUnlocked = _savedData.IsUnlocked(achievement);
        var isHidden = achievement.IsSecret && !isUnlocked;
        return new AchievementElementViewModel(
            achievement.GetImage(isUnlocked),
            isHidden ? hidden : achievement.Title,
            isHidden ? hidden : achievement.Description,
            isUnlocked ? 1 : _notUnlockedImageOpacity,
            isUnlocked ? _unlockedBackground : _notUnlockedBackground);
    }
}

/// <summary>Announces each achievement.</summary>
public sealed class AchievementUnlockFeedbackView : Component
{
    [Authored] GameText _feedbackMessage = new();
    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] AchievementSaveDataHolder _savedData = null!;
    [Authored] GameSound? _sound = null;
    [Authored] SKColor _color = SKColors.Black;

    protected override void OnStart() => _savedData.OnAchievementUnlocked.Subscribe(Announce).AddTo(this);

    void Announce(AchievementData achievement) => MicroMessageManager.Instance!.Create(_microMessage)
        .SetText(_feedbackMessage.ToString().Replace("#VALUE", achievement.Title)).SetTextColor(_color).SetSound(_sound)
        .SetImage(achievement.Image).Show();
}

public sealed class AchievementWithCompletionText : BasicText
{
    [Authored] GameText _achievementText = new();
    [Authored] AchievementSaveDataHolder _savedData = null!;

    protected override void OnEnabled() => SetText($"{_achievementText} ({_savedData.GetCompletionPercent().ToString("P0", CultureInfo.CurrentCulture)})");
}
