using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;

namespace Zentoria.Lessons.Views;

/// <summary>Lets a bubble grow with the text beside this, into the room that a word without a picture leaves above it.</summary>
[Requires(typeof(Text))]
public sealed class LessonNoteRoom : Component
{
    [Authored] SceneObject _bubble = null!;
    [Authored] float _room = 0;

    protected override void OnStart()
    {
        var usual = _bubble.Rect().Height;
        var margins = usual - Object.Rect().Height;
        this.FollowWord(word =>
            _bubble.Rect().SetSize(Axis.Vertical, word?.Image is null ? Math.Clamp(Get<Text>()!.PreferredHeight + margins, usual, _room) : usual));
    }
}
