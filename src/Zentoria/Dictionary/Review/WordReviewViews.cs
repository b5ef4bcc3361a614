using Zentoria.Dictionary.Words;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Localization;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Review;

static class ReviewFollower
{
    /// <summary>Shows the word of the nearest container, and shows it anew when it was reviewed: a list may lie behind the test.</summary>
    public static void FollowReviews(this Component view, LearningWordsSaveDataHolder reviews, Action<DictionaryEntry?> show)
    {
        var word = view.GetInParents<DictionaryEntryDataContainer>()!;
        word.Property.Merge(reviews.OnDueDateChanged.Where(x => x == word.Value?.Key).Select(_ => word.Value)).Subscribe(show).AddTo(view);
    }
}

public sealed class DictionaryEntryReviewCountTextView : BasicText
{
    const string reviewLocalizationKey = "DictionaryEntry/ReviewCount";

    [Authored] LearningWordsSaveDataHolder _learningWordData = null!;

    protected override void OnEnabled() => GetInParents<DictionaryEntryDataContainer>()!.Property.Subscribe(entry => SetText(
        entry is not null && _learningWordData.Get(entry.Key) is { } word
            ? new LocalizedString(reviewLocalizationKey).WithParameters([("#VALUE", word.GetAnswers().Count().ToCultureString())]).WithStyle(TextStyle.Meaning)
            : "")).AddToEnabled(this);
}

/// <summary>The latest answers, oldest first: those that decide whether a word is difficult.</summary>
public sealed class WordAnswersTextView : BasicText
{
    [Authored] LearningWordsSaveDataHolder _learningWordData = null!;
    [Authored] GameColor _right = null!;
    [Authored] GameColor _wrong = null!;

    protected override void OnEnabled() => GetInParents<DictionaryEntryDataContainer>()!.Property.Subscribe(entry => SetText(
        entry is not null && _learningWordData.Get(entry.Key) is { } word
            ? string.Join(' ', word.GetAnswers().TakeLast(WordToLearn.JudgedReviews).Select(Mark)) : "")).AddToEnabled(this);

    string Mark(WordDailyRecord review) => review.Success ? SpriteUtils.GetSprite("check", _right.Color) : SpriteUtils.GetSprite("cross", _wrong.Color);
}

/// <summary>Shown while the last review made the word grow.</summary>
public sealed class DictionaryEntryMasteryLevelChangedIndicatorView : WidgetWithContent
{
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;

    protected override void OnStart() => this.FollowWord(x =>
    {
        if (x is not null) Show(_wordsDueDate.Get(x.Key) is { } word && word.RecentlyEarntMasteryPoint()
            && word.GetMaxedMasteryPoints(isPrevious: false) > word.GetMaxedMasteryPoints(isPrevious: true));
    });
}

/// <summary>How far the word has grown, as a plant.</summary>
public sealed class DictionaryEntryMasteryPointsDisplayer : BasicImage
{
    [Authored] NumbersAndSpriteMappingData _spritesData = null!;
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;
    [Authored] bool _showPreviousLevel = false;

    protected override void OnStart() => this.FollowReviews(_wordsDueDate, entry =>
    {
        SetEnable(entry is { IsProperNoun: false });
        if (entry is not { IsProperNoun: false }) return;
        var isPrevious = _showPreviousLevel && (_wordsDueDate.Get(entry.Key)?.RecentlyEarntMasteryPoint() ?? false);
        SetSprite(_spritesData.GetSprites(_wordsDueDate.GetMasteryLevel(entry.Key, isPrevious))[0]);
    });
}

/// <summary>The mark of what matters most about the word now.</summary>
public sealed class WordStatusView : BasicImage
{
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;
    [Authored] LearningStatusDataLibrary _library = null!;

    protected override void OnStart() => this.FollowReviews(_wordsDueDate, entry =>
    {
        var icon = entry is { IsProperNoun: false } && _wordsDueDate.Get(entry.Key) is { } word ? _library.GetIcon(word.GetHighestPriorityLearnStatus()) : null;
        SetSprite(icon);
        SetEnable(icon is not null);
    });
}
