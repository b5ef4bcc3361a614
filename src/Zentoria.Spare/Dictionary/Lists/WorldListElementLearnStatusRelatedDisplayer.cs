using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Widgets;

namespace Zentoria.Dictionary.Lists;

/// <summary>A mark for the words of one status, or for all others.</summary>
public sealed class WorldListElementLearnStatusRelatedDisplayer : WidgetWithContent
{
    [Authored] LearningStatus _status = default;
    [Authored] bool _show = true;
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;

    protected override void OnStart() => this.FollowWord(x =>
    {
        if (x is not null) Show(!x.IsProperNoun && _wordsDueDate.GetLearningStatus(x.Key).HasFlag(_status) == _show);
    });
}
