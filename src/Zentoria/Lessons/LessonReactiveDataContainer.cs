using Zentoria.Dictionary.Curriculum;
using Zentoria.Interface.Localization;

namespace Zentoria.Lessons;

/// <summary>The lesson that the views beneath it show. Its words and sentences are others in another language.</summary>
public sealed class LessonReactiveDataContainer : ReactivePropertyDataContainer<LessonData?>
{
    protected override void OnCreated() => LanguageOptions.Instance.OnLanguageChanged.Subscribe(_ => SetValue(Value, forceNotify: true)).AddTo(this);
}
