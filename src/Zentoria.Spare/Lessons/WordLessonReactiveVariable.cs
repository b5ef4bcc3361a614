using Zentoria.Dictionary.Curriculum;

namespace Zentoria.Lessons;

/// <summary>A word lesson that screens share, such as the one chosen in a list.</summary>
public sealed class WordLessonReactiveVariable : ReactiveVariable<WordLessonData?>;
