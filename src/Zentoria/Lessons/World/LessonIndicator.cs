using Zentoria.Dictionary.Curriculum;

namespace Zentoria.Lessons.World;

static class LessonIndicator
{
    /// <summary>The views of the mark show the lesson.</summary>
    public static SceneObject Spawn(Template template, SceneObject teacher, LessonData lesson)
    {
        var indicator = SceneObject.Instantiate(template, teacher);
        indicator.GetInChildren<LessonReactiveDataContainer>(includeInactive: true)!.SetValue(lesson);
        return indicator;
    }
}
