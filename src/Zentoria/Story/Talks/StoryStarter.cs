using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Talks;

/// <summary>Begins what a talk could begin at its end, such as <c>done upperGallery</c>.</summary>
public sealed class StoryStarter : TriggerableAction
{
    [Authored] string _start = "";

    public override void Trigger(SceneObject? source) => StoryStarts.Instance.Start(_start.Split(' '));
}
