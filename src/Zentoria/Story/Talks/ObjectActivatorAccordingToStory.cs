namespace Zentoria.Story.Talks;

/// <summary>Its content is there while a condition of talks is true, as <c>done lastKeeper + until theGateReads</c>.</summary>
public sealed class ObjectActivatorAccordingToStory : Component
{
    [Authored] string _condition = "";
    [Authored] SceneObject _content = null!;

    protected override void OnCreated()
    {
        var conditions = StoryConditions.Parse(_condition);
        StoryConditions.Instance.Changed.Prepend(Unit.Default).Subscribe(_ => _content.Active = StoryConditions.Instance.AreTrue(conditions)).AddTo(this);
    }
}
