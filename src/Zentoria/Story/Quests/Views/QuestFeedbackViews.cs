using SkiaSharp;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Toasts;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Quests.Views;

/// <summary>Tells that a quest began or ended.</summary>
public abstract class QuestFeedbackView : Component
{
    [Authored] protected GameText _feedbackMessage = new();
    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] protected QuestSaveDataHolder _savedData = null!;
    [Authored] GameSound? _featureUnlockedSound = null;
    [Authored] SKColor _color = SKColors.Black;
    [Authored] QuestIcons _icons = null!;

    protected void Announce(Quest quest, string text) => MicroMessageManager.Instance!.Create(_microMessage)
        .SetText(text.RemoveAllStyles().RemoveAllColors()).SetTextColor(_color).SetSound(_featureUnlockedSound)
        .SetImage(_icons.GetQuestIcon(quest)).Show();
}

public sealed class NewQuestFeedbackView : QuestFeedbackView
{
    protected override void OnStart() => _savedData.OnQuestStarted.Subscribe(x => Announce(x, x.Title)).AddTo(this);
}

public sealed class QuestCompletedFeedbackView : QuestFeedbackView
{
    /// <summary>The next quest begins at once. It is told of after this one, because its view begins to listen later.</summary>
    protected override void OnCreated() => _savedData.OnQuestCompleted.Subscribe(x => Announce(x, $"{_feedbackMessage}<br>{x.Title}")).AddTo(this);
}
