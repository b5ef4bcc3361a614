using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Talks;

/// <summary>Begins what a talk could begin at its end, such as <c>done upperGallery</c>, while a condition of talks is true.</summary>
public sealed class StoryStarter : TriggerableAction
{
    [Authored] string _start = "";
    [Authored] string _condition = "";

    public override void Trigger(SceneObject? source)
    {
        if (StoryConditions.Instance.AreTrue(StoryConditions.Parse(_condition))) StoryStarts.Instance.Start(_start.Split(' '));
    }
}
