using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Talks;

/// <summary>Fires once what is written as in talks, <c>lesson p0g1 + won father</c>, has become true.</summary>
public sealed class TriggerOnStoryCondition : BaseTrigger
{
    [Authored] string _condition = "";

    string[][] conditions = [];

    protected override void OnStart()
    {
        conditions = StoryConditions.Parse(_condition);
        StoryConditions.Instance.Changed.Where(_ => StoryConditions.Instance.AreTrue(conditions)).Subscribe(_ => Trigger()).AddTo(this);
    }
}
