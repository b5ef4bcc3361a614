using Zentoria.Dictionary.Curriculum;

namespace Zentoria.Lessons;

/// <summary>The lesson that the views beneath it show.</summary>
public sealed class LessonReactiveDataContainer : ReactivePropertyDataContainer<LessonData?>;
