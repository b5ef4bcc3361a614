using Zentoria.Dictionary.Words;

namespace Zentoria.Dictionary.Review;

/// <summary>Its object is there for words of one status.</summary>
public sealed class DictionaryEntryLearningStatustIndicatorDisplayer : Component, ILearningStatus
{
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;
    [Authored] LearningStatus _status = default;

    public LearningStatus LearningStatus => _status;

    protected override void OnStart() => this.FollowWord(x =>
        Object.Active = x is { IsProperNoun: false } && _wordsDueDate.GetLearningStatus(x.Key).HasFlag(_status));
}
